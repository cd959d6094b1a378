import { Service } from '@angular/core';

import { Store } from '#core/state/store';
import type { Dayjs } from '#core/text/dayjs';
import type { PeriodoEscolhido, TipoPeriodo } from './periodo-helper';

export interface PeriodoGraficoEntrada {
  periodo?: TipoPeriodo;
  /** The first and the last day of a "personal" period; null for the others. */
  dataInicio: Dayjs | null;
  dataFim: Dayjs | null;
}

export function entradaDoPeriodo(
  periodo: Exclude<TipoPeriodo, 'personal'> | PeriodoEscolhido,
): PeriodoGraficoEntrada {
  return typeof periodo === 'string'
    ? { periodo, dataInicio: null, dataFim: null }
    : { periodo: 'personal', dataInicio: periodo.periodo_inicial, dataFim: periodo.periodo_final };
}

/** The chosen period of each chart under the chart's key: a page and its enlarged chart show the same days. */
@Service()
export class PeriodoGraficoStoreService extends Store<Record<string, PeriodoGraficoEntrada>> {
  constructor() {
    super({});
  }

  obter(chave = ''): PeriodoGraficoEntrada {
    return this.getSnapshot()[chave] ?? { dataInicio: null, dataFim: null };
  }
}
