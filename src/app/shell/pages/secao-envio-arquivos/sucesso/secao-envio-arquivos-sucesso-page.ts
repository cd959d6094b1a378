import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

@Component({
  selector: 'secao-envio-arquivos-sucesso',
  imports: [EnviadoComponent, GenericHeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <generic-header
      type="transparent"
      title=""
      icon="close"
      defaultHref="/orbel/home"
      hasBack
      [backButtonAction]="{ fn: onFechar }"
    />
    <ion-content>
      <app-enviado
        titulo="Arquivo enviado"
        texto="Os documentos em anexo foram enviados com sucesso."
        [imagem]="imagem"
      />
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="onFechar()">Entendi</ion-button>
    </ion-footer>
  `,
})
export class SecaoEnvioArquivosSucessoPage {
  private readonly navController = inject(NavController);
  private readonly navegacaoService = inject(NavegacaoService);
  private fechando = false;

  protected readonly imagem = imagemDoTema('success-generic');

  /** Past the form, to the page that opened it. */
  protected readonly onFechar = async (): Promise<void> => {
    if (this.fechando) return;
    this.fechando = true;
    const voltou = (await this.navController.pop()) && (await this.navController.pop());
    if (!voltou) await this.navegacaoService.voltarPara('/orbel/home');
    this.fechando = false;
  };
}
