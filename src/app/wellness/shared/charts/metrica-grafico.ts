import { type Observable, map } from 'rxjs';

import type { ItemPeriodo, PeriodoHelper } from './periodo-helper';

/** Something that is drawn as one bar a day: how it is read, and how the answer fills a period. */
export abstract class MetricaGrafico<Resposta = unknown> {
  abstract readonly titulo: string;
  /** "mmHg" makes the charts show two pressures. */
  abstract readonly unidademedida: string;
  /** The period last given to `atualizar`. */
  periodoHelper?: PeriodoHelper;

  abstract metodoBusca(periodo: PeriodoHelper): Observable<Resposta>;
  abstract metodoTransformacao(resposta: Resposta, periodo: PeriodoHelper): PeriodoHelper;

  /** Where the axis has its marks, if not evenly from 0. */
  protected marcas?(valores: number[]): number[] | undefined;

  marcasDe(dias: ItemPeriodo[] = []): number[] | undefined {
    const valores = dias.flatMap(({ value }) => value || []);
    return valores.length ? this.marcas?.(valores) : undefined;
  }

  /** Yields once, when the period is filled. */
  atualizar(periodo: PeriodoHelper): Observable<unknown> {
    this.periodoHelper = periodo;
    return this.metodoBusca(periodo).pipe(
      map((resposta) => this.metodoTransformacao(resposta, periodo)),
    );
  }
}
