/*
 * Feeds the template with fixed sample data and logs the page view; no request is made. The sample
 * scores, the period options and the getSmile helper are all that the class offers.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { getSmile } from '../../shared/score/faixas';

/** Shows with examples how the score changes: the back end keeps no history of the changes. */
@Component({
  selector: 'zad-iziro-historico-pontos',
  imports: [CustomSegmentComponent, GenericHeaderComponent, IonContent],
  templateUrl: './historico-pontos-page.html',
  host: { line: 'bemestar' },
})
export class HistoricoPontosPage {
  /**
   * A template reaches only members of its class, so the imported function is exposed as a field.
   */
  protected readonly getSmile = getSmile;
  protected readonly segmentOptions = [
    { value: 'diario', label: 'Diário' },
    { value: 'semanal', label: 'Semanal' },
    { value: 'mensal', label: 'Mensal' },
  ];
  /**
   * The sign of mudanca gives the direction. In the second example, -2 and 2 cancel out to 0.
   */
  protected readonly exemplos = [
    { pontos: 572, categorias: [{ nome: 'atividade', mudanca: 2 }] },
    {
      pontos: 300,
      categorias: [
        { nome: 'atividade', mudanca: -2 },
        { nome: 'Sono', mudanca: 2 },
      ],
    },
  ];

  constructor() {
    inject(EventLoggerService).logPageView('historico-pontos');
  }
}
