import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

@Component({
  selector: 'orbel-enderecos-confirmacao',
  imports: [GenericHeaderComponent, IonContent, IonFooter, VazioComponent],
  template: `
    <generic-header type="title" title="Endereços" hasBack defaultHref="/orbel/home" />
    <ion-content>
      <app-vazio
        imagem="assets/img/pin-check.svg"
        [titulo]="'Mantenha seus endereços\\natualizados'"
        [texto]="'Assim fica fácil para você receber suas\\ncorrespondências e informativos.'"
      />
    </ion-content>
    <ion-footer
      ><button type="button" class="ui-button" (click)="onContinuar()">
        Continuar
      </button></ion-footer
    >
  `,
})
export class EnderecosConfirmacaoPage {
  private readonly navegacaoService = inject(NavegacaoService);

  protected onContinuar(): void {
    void this.navegacaoService.avancar('/orbel/enderecos-selecao-produto');
  }
}
