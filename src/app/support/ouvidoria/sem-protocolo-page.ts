import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';

/** Tells a member without protocols to try the service desk first. */
@Component({
  selector: 'app-sem-protocolo',
  imports: [IonContent, IonFooter],
  template: `
    <ion-content class="ui-centred">
      <img alt="Sem protocolo" src="assets/img/2020/protocolos/protocolos-empty.svg" />
      <h1>Sem protocolos</h1>
      <p>
        Por favor, entre em contato com o SAC. A Ouvidoria é um canal de comunicação para atendê-lo
        <strong>caso não tenha obtido sucesso</strong> em uma solicitação em outro canal da Central
        de Relacionamento.
      </p>
    </ion-content>
    <ion-footer
      ><button type="button" class="ui-button" (click)="onVoltar()">Voltar</button></ion-footer
    >
  `,
  styles: `
    img {
      align-self: center;
      width: 208px;
    }
  `,
})
export class SemProtocoloPage {
  private readonly navegacaoService = inject(NavegacaoService);

  protected onVoltar(): void {
    void this.navegacaoService.voltar('/sac');
  }
}
