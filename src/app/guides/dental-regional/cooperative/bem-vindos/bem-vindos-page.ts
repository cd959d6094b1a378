import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

@Component({
  selector: 'gmsv2-bem-vindos',
  imports: [GenericHeaderComponent, IonButton, IonContent, IonFooter, VazioComponent],
  template: `
    <generic-header
      type="transparent"
      title="Guia Médico"
      icon="close"
      hasBack
      defaultHref="/orbel/home"
    />
    <ion-content>
      <app-vazio
        imagem="assets/img/guia-medico-dezeviz/medico-familia-green.svg"
        titulo="Bem-vindo ao guia da sua cooperativa"
        texto="Encontre médicos, clínicas e hospitais, e agende sua consulta."
      />
    </ion-content>
    <ion-footer>
      <ion-button expand="block" (click)="navegacao.avancar('/guia-medico-corvina/busca')"
        >Buscar atendimento</ion-button
      >
    </ion-footer>
  `,
})
export class BemVindosPage {
  protected readonly navegacao = inject(NavegacaoService);
}
