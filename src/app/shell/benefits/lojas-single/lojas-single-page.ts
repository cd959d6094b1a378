/*
 * Shows the site of the opened store in a frame under a header with its title. The offer comes
 * from the service's memory rather than from the address of the page. Without an offer, or without
 * a `url` in it, the page shows the state for a missing offer.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CustomIframeComponent } from '#ui/display/widgets/custom-iframe/custom-iframe-component';
import { OfertaService } from '../oferta-service';
import { SemOfertaComponent } from '../sem-oferta/sem-oferta-component';

/** The site of a store, inside the app. */
@Component({
  selector: 'app-lojas-single',
  imports: [CustomIframeComponent, GenericHeaderComponent, IonContent, SemOfertaComponent],
  template: `
    <generic-header
      type="actions"
      hasBack
      defaultHref="/orbel/ofertas/loja"
      [title]="oferta?.titulo || 'Vantagens'"
    />
    <ion-content [class.ui-bleed]="oferta?.url">
      @if (oferta?.url; as url) {
        <app-custom-iframe [url]="url" [titulo]="oferta?.titulo" />
      } @else {
        <app-sem-oferta />
      }
    </ion-content>
  `,
})
export class LojasSinglePage {
  /**
   * Read once, at creation, so the offer must be stored before the page opens. A reload empties
   * the service's memory and leads to the missing-offer state.
   */
  protected readonly oferta = inject(OfertaService).getDataView();
}
