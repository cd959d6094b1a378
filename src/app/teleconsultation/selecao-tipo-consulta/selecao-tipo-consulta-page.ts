import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

/** Keeps this URL working, though no page of the app leads to it. */
@Component({
  selector: 'app-selecao-tipo-consulta',
  imports: [GenericHeaderComponent, IonContent],
  template: `
    <generic-header type="transparent" title="Tipo de consulta" hasBack />
    <ion-content />
  `,
})
export class SelecaoTipoConsultaPage {}
