import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

@Component({
  selector: 'secao-envio-arquivos-sucesso',
  imports: [EnviadoComponent, GenericHeaderComponent, IonButton, IonContent, IonFooter],
  template: `
    <generic-header type="transparent" title="" icon="close" defaultHref="/orbel/home" hasBack />
    <ion-content>
      <app-enviado
        titulo="Arquivo enviado"
        texto="Os documentos em anexo foram enviados com sucesso."
        [imagem]="imagem"
      />
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="navegacaoService.voltar('/orbel/home')"
        >Entendi</ion-button
      >
    </ion-footer>
  `,
})
export class SecaoEnvioArquivosSucessoPage {
  protected readonly navegacaoService = inject(NavegacaoService);

  protected readonly imagem = imagemDoTema('success-generic');
}
