import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

/** Confirms a change to a registration in the dental, life, pension or property line. */
@Component({
  selector: 'app-sucesso-dados-cadastrais',
  imports: [EnviadoComponent, GenericHeaderComponent, IonContent, IonFooter],
  template: `
    <generic-header type="transparent" icon="close" hasBack [backButtonAction]="{ fn: concluir }" />
    <ion-content>
      <app-enviado
        titulo="Alterações enviadas"
        texto="Recebemos seus dados de contato. Em breve eles estarão atualizados no seu cadastro."
        [protocolo]="protocolo()"
      />
    </ion-content>
    <ion-footer
      ><button type="button" class="ui-button" (click)="concluir()">Concluir</button></ion-footer
    >
  `,
})
export class SucessoAtualizacaoDadosCadastraisPage {
  private readonly navegacaoService = inject(NavegacaoService);

  readonly protocolo = input<string>();

  protected readonly concluir = (): Promise<boolean> =>
    this.navegacaoService.voltarPara('/orbel/home');
}
