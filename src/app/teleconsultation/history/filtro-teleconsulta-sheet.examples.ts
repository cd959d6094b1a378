/*
 * Shows the filter sheet twice with fixed data: once by year, with people and situations, and once
 * with a first and a last day, with neither. The modal token is an object whose dismiss() does
 * nothing, so the sheet renders outside a modal and its buttons close nothing.
 */
import { Component } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { of } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { SaudeSingularService } from '#core/member/saude-singular-service';
import { FiltroTeleconsultaSheetComponent } from './filtro-teleconsulta-sheet-component';

@Component({
  selector: 'filtro-teleconsulta-sheet-examples',
  imports: [FiltroTeleconsultaSheetComponent],
  providers: [
    { provide: IonModalToken, useValue: { dismiss: () => undefined } },
    {
      provide: SaudeSingularService,
      useValue: {
        // The two people arrive at once, without a request.
        getTodosTitulares: () => of([{ nome: 'LUCIANA BARROS', numeroCarteira: '1' }]),
        getTodosDependentes: () => of([{ nome: 'ENZO BARROS', numeroCarteira: '2' }]),
      },
    },
  ],
  host: { class: 'ui-stack' },
  template: `
    <app-filtro-teleconsulta-sheet produto="saudeSingular" [filtro]="{}" [situacoes]="situacoes" />
    <app-filtro-teleconsulta-sheet
      produto="saudeSingular"
      opcaoPeriodo="inicio-fim"
      [opcaoBeneficiario]="false"
      [filtro]="{ periodo: { dataInicio: '2026-03-01', dataFim: '2026-03-15' } }"
    />
  `,
})
export default class FiltroTeleconsultaSheetExamples {
  /**
   * Built with the same recurso() as real data, since the sheet expects a resource and not a plain
   * array.
   */
  protected readonly situacoes = recurso({
    stream: () =>
      of([
        { nome: 'Agendado', valor: ['1'], textColor: '#1e6fd9' },
        { nome: 'Realizado', valor: ['5'], textColor: '#1c7a3d' },
      ]),
  });
}
