import { Directive, type Signal, model } from '@angular/core';
import { NEVER, map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import type { MetricaGrafico } from './metrica-grafico';
import type { PeriodoHelper } from './periodo-helper';

/** Base of the charts that draw a metric over the period that their page gives them. */
@Directive()
export abstract class GraficoDeMetrica {
  protected abstract readonly metrica: Signal<MetricaGrafico | undefined>;

  /** Each new `PeriodoHelper` loads the chart: bind one, or call `atualizar`. The newest wins. */
  readonly periodo = model<PeriodoHelper>();

  protected readonly dias = recurso({
    params: this.periodo,
    stream: ({ params: periodo }) =>
      this.metrica()
        ?.atualizar(periodo)
        .pipe(map(() => periodo.getValues())) ?? NEVER,
  });

  atualizar(periodo: PeriodoHelper): void {
    this.periodo.set(periodo);
  }
}
