/*
 * Prepares the billed months as a row of bars and reports the month that is picked. The parent
 * owns the selection: it receives the period through `selectPeriodo` and hands it back as
 * `selected`.
 */
import { Component, computed, input, output } from '@angular/core';

import { alturaDasBarras } from '../shared/altura-das-barras';
import { comoPeriodo, nomeDaCompetencia } from '../shared/competencia';
import { ReaisPipe } from '../shared/reais-pipe';
import type { MesFaturado } from './producao';

@Component({
  selector: 'professional-producao-medica-historico-card',
  imports: [ReaisPipe],
  templateUrl: './producao-medica-historico-card-component.html',
  styles: `
    .barras {
      display: flex;
      gap: var(--space-2);
      overflow-x: auto;
    }
    .barras button {
      display: flex;
      flex: 1;
      flex-direction: column;
      justify-content: end;
      gap: var(--space-1);
      text-align: center;
    }
    .barra {
      width: 100%;
      min-height: 1px;
      border-radius: var(--radius-small);
      background: var(--line);
      opacity: 0.3;
    }
    [aria-pressed='true'] {
      font-weight: 700;
    }
    [aria-pressed='true'] .barra {
      opacity: 1;
    }
    .ui-row[aria-pressed='true'] {
      background: var(--line-soft);
    }
  `,
  host: { class: 'ui-section' },
})
export class ProducaoMedicaHistoricoCardComponent {
  readonly resumoRelatorioSintetico = input.required<readonly MesFaturado[]>();
  /** Written "YYYYMM", like the value of `selectPeriodo`. */
  readonly selected = input<string>();
  readonly selectPeriodo = output<string>();

  protected readonly meses = computed(() => {
    // Months without a year or a month number are dropped, as they have no period to sort by or
    // select. `filter` returns a new array, so `sort` does not reorder the parent's list. As
    // numbers, 202512 comes before 202601.
    const meses = this.resumoRelatorioSintetico()
      .filter(({ ano, mes }) => ano && mes)
      .sort((a, b) => Number(comoPeriodo(a)) - Number(comoPeriodo(b)));
    // Heights are matched to months by index, so they must be computed after the filter and the
    // sort.
    const alturas = alturaDasBarras(meses.map(({ valor }) => valor));
    return meses.map((mes, i) => ({
      ...mes,
      periodo: comoPeriodo(mes),
      nome: nomeDaCompetencia(mes),
      altura: alturas[i],
    }));
  });
}
