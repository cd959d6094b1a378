import { type Observable, map } from 'rxjs';

import { MetricaGrafico } from '../../shared/charts/metrica-grafico';
import { PeriodoHelper } from '../../shared/charts/periodo-helper';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import type { Leitura } from '../../shared/gateway/recursos-bem-estar';

/** A metric that reads a list of records and writes each into its day. */
export class MetricaDiaria<T> extends MetricaGrafico<T[]> {
  readonly titulo: string;
  readonly unidademedida: string;
  private readonly ler: (periodo: PeriodoHelper) => Leitura<T[] | null>;
  private readonly escrever: (registro: T, periodo: PeriodoHelper) => void;

  constructor(
    titulo: string,
    unidademedida: string,
    ler: (periodo: PeriodoHelper) => Leitura<T[] | null>,
    escrever: (registro: T, periodo: PeriodoHelper) => void,
  ) {
    super();
    this.titulo = titulo;
    this.unidademedida = unidademedida;
    this.ler = ler;
    this.escrever = escrever;
  }

  metodoBusca(periodo: PeriodoHelper): Observable<T[]> {
    return exigirLeitura(this.ler(periodo)).pipe(map((registros) => registros ?? []));
  }

  metodoTransformacao(registros: T[], periodo: PeriodoHelper): PeriodoHelper {
    for (const registro of registros) this.escrever(registro, periodo);
    return periodo;
  }
}
