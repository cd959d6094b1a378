/*
 * Fetches the scores of a period and writes one number per day into that period. Which number is
 * decided by the function given to the constructor, so the same class serves the whole score and
 * its parts.
 */
import { type Observable, map } from 'rxjs';

import { MetricaGrafico } from '../charts/metrica-grafico';
import type { PeriodoHelper } from '../charts/periodo-helper';
import type { BemEstarApiService } from '../gateway/bem-estar-api-service';
import { exigirLeitura } from '../gateway/exigir-leitura';
import type { PontuacaoSaude } from '../gateway/modelos';

export type ValorDoDia = (dia: PontuacaoSaude) => number | undefined;

/** The health score, or one of its parts, by day. */
export class MetricaDePontuacao extends MetricaGrafico<PontuacaoSaude[]> {
  readonly titulo: string;
  readonly unidademedida = 'pts';
  private readonly bemEstarApi: BemEstarApiService;
  private readonly valor: ValorDoDia;

  constructor(bemEstarApi: BemEstarApiService, titulo: string, valor: ValorDoDia) {
    super();
    this.bemEstarApi = bemEstarApi;
    this.titulo = titulo;
    this.valor = valor;
  }

  metodoBusca(periodo: PeriodoHelper): Observable<PontuacaoSaude[]> {
    return exigirLeitura(
      this.bemEstarApi.obterPontuacoesSaude(periodo.getFirstToBusca(), periodo.getLastToBusca()),
    ).pipe(map((resposta) => resposta?.data ?? []));
  }

  /**
   * Fills the given periodo in place and returns that same object. A day without a value counts as
   * 0.
   */
  metodoTransformacao(dias: PontuacaoSaude[], periodo: PeriodoHelper): PeriodoHelper {
    for (const dia of dias) periodo.setValueBydataISO(dia.data, this.valor(dia) ?? 0);
    return periodo;
  }

  /** Scores change little from day to day: the axis starts at the hundred below the lowest score, not at 0. */
  protected override marcas(valores: number[]): number[] {
    // Lowest 430 and highest 780 give 4, floor(6.05) = 6 and ceil(7.8) = 8: marks at 400, 600 and
    // 800. With 510 and 560 the middle falls on 500 again, and the Set drops the repeat.
    const [menor, maior] = [Math.min(...valores), Math.max(...valores)];
    const centenas = [menor / 100, (menor + maior) / 200].map(Math.floor);
    return [...new Set([...centenas, Math.ceil(maior / 100)])].map((centena) => centena * 100);
  }
}
