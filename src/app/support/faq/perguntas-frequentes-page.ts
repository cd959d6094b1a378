/*
 * Frames the list of categories with a header and scrolling content, and logs the page view. The
 * list itself is loaded by the component inside.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CategoriasFaqComponent } from './categorias-faq-component';

/** The categories of questions about benefits and products. */
@Component({
  selector: 'app-perguntas-frequentes',
  imports: [CategoriasFaqComponent, GenericHeaderComponent, IonContent],
  template: `
    <generic-header
      type="actions"
      title="Perguntas Frequentes"
      hasBack
      defaultHref="/home-ajuda"
      [marcaVerde]="false"
    />
    <ion-content><app-categorias-faq /></ion-content>
  `,
})
export class PerguntasFrequentesPage {
  constructor() {
    // Logged once for each instance of the page, as it is created. The constructor is also a place
    // where inject may be called.
    inject(EventLoggerService).logPageView('perguntas-frequentes');
  }
}
