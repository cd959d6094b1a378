/*
 * Shows the question categories with a fixed footer that links to the service desk at `/sac`. The
 * class itself only logs the visit; the categories component does the rest.
 */
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CategoriasFaqComponent } from './categorias-faq-component';

/** The first page of the help: the categories of questions, and the link to the service desk. */
@Component({
  selector: 'ajuda-home',
  imports: [CategoriasFaqComponent, GenericHeaderComponent, IonContent, IonFooter, RouterLink],
  template: `
    <generic-header type="actions" title="Ajuda" hasBack [marcaVerde]="false"
      ><p>Perguntas Frequentes</p></generic-header
    >
    <ion-content><app-categorias-faq comInstitucional /></ion-content>
    <ion-footer>
      <a class="ui-row has-badge" routerLink="/sac">
        <span class="ui-row-text">
          <span class="ui-row-title">Fale conosco</span>
          <span class="ui-row-note">Canais de atendimento</span>
        </span>
        <span class="ui-button is-small">Ver contatos</span>
      </a>
    </ion-footer>
  `,
  styles: '.ui-row { padding: 0; background: none }',
})
export class AjudaPage {
  /**
   * Logging here counts each creation of the page. Ionic keeps a page alive while another is
   * stacked on top, so coming back from `/sac` doesn't log again.
   */
  constructor() {
    const eventLogger = inject(EventLoggerService);
    eventLogger.logPageView('home-ajuda');
    // A second page view, since the help's start page and the list of questions are one screen.
    eventLogger.logPageView('perguntas-frequentes');
    // Sent in addition to the two page views, and only when the configured tenant is `dezeviz`.
    if (environment.tenant === 'dezeviz') eventLogger.logScreenView('ajuda_inicio');
  }
}
