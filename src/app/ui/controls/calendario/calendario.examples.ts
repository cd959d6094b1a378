/*
 * Shows two calendars: one limited by fixed dates, the other marking event days that a stub
 * supplies in place of `EventoService`.
 */
import { Component } from '@angular/core';
import { of } from 'rxjs';

import { EventoService } from '#core/cms/evento-service';
import { hoje, somarDias } from '#core/text/dia';
import { CalendarioComponent } from './calendario-component';

@Component({
  selector: 'calendario-examples',
  imports: [CalendarioComponent],
  host: { class: 'ui-stack' },
  providers: [{ provide: EventoService, useValue: { get: () => of({ data: eventos() }) } }],
  template: `
    <calendario dataSelecionada="2024-05-10" dataMinima="2024-05-06" dataMaxima="2024-05-24" />
    <calendario tipoCalendario="EVENTOS" [isModal]="false" />
  `,
})
export default class CalendarioExamples {}

/**
 * The stub ignores the period asked for, so the same five days come back whichever month is shown.
 */
function eventos() {
  return [-9, -4, 3, 4, 11].map((dias) => ({ dataInicioEvento: somarDias(hoje(), dias) }));
}
