import { type Observable, map } from 'rxjs';

import type { ItemPeriodo, PeriodoHelper } from './periodo-helper';

/**
 * A value that is drawn as one bar a day: how to read it from the back end, and how to fill a period with the
 * answer.
 */
export abstract class MetricaGrafico<Resposta = unknown> {
  abstract readonly titulo: string;
  /** "mmHg" makes the charts show two pressures. */
  abstract readonly unidademedida: string;
  /** The period last given to `atualizar`. */
  periodoHelper?: PeriodoHelper;

  abstract metodoBusca(periodo: PeriodoHelper): Observable<Resposta>;
  abstract metodoTransformacao(resposta: Resposta, periodo: PeriodoHelper): PeriodoHelper;

  /** The values at which the axis has marks. Without this method they are evenly spaced from 0. */
  protected marcas?(valores: number[]): number[] | undefined;

  marcasDe(dias: ItemPeriodo[] = []): number[] | undefined {
    const valores = dias.flatMap(({ value }) => value || []);
    return valores.length ? this.marcas?.(valores) : undefined;
  }

  /** Emits once, when the period has been filled with the answer. */
  atualizar(periodo: PeriodoHelper): Observable<unknown> {
    this.periodoHelper = periodo;
    return this.metodoBusca(periodo).pipe(
      map((resposta) => this.metodoTransformacao(resposta, periodo)),
    );
  }
}
