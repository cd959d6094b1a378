import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

@Component({
  selector: 'resultado-empty',
  imports: [GenericHeaderComponent, IonButton, IonContent, IonFooter, VazioComponent],
  template: `
    <generic-header
      type="transparent"
      title="Guia Médico"
      icon="close"
      hasBack
      [backButtonAction]="{ fn: novaPesquisa }"
    />
    <ion-content>
      <app-vazio
        imagem="assets/img/guia-medico/exclamacao.svg"
        titulo="Nenhum resultado encontrado"
        texto="Não achamos nenhum resultado, tente fazer uma nova pesquisa."
      />
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="novaPesquisa()">Fazer uma nova pesquisa</ion-button>
    </ion-footer>
  `,
})
export class ResultadoEmptyPage {
  private readonly navegacao = inject(NavegacaoService);

  protected readonly novaPesquisa = () => this.navegacao.voltarPara('/guia-medico/buscar-medicos');
}
