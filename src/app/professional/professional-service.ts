/*
 * Supplies the professional area with the statement summaries, the sections of its home page and
 * the configuration of single features. Summaries come from the API, while sections and switches
 * come from the section service, always for the professional area. The methods keep no state, so a
 * new subscription depends only on the arguments.
 */
import { Service, inject } from '@angular/core';
import { type Observable, map, of, switchMap } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { ApiService, type Resposta } from '#core/http/api-service';
import { exigirLista } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { dayjs } from '#core/text/dayjs';
import type { Competencia } from './shared/competencia';
import type { Valor } from './shared/reais-pipe';
import { TipoExibicaoRelatorio } from './tipo-exibicao-relatorio';

/**
 * The constant gives the codes at run time and the type of the same name allows just those
 * numbers, so a new code is added in one place.
 */
export const TipoResumoExtrato = { analitico: 1, inss: 2, irpf: 3, cotaCapital: 4 } as const;
export type TipoResumoExtrato = (typeof TipoResumoExtrato)[keyof typeof TipoResumoExtrato];

export interface ResumoExtrato {
  tipo: TipoResumoExtrato;
  dataPeriodo?: Competencia;
  valor?: Valor;
  /** The amounts of the last months, the oldest first. */
  valores?: Valor[];
}

export interface ConfiguracaoDoExtrato {
  exibicaoDados?: TipoExibicaoRelatorio;
  /**
   * May be null or absent, so callers turn it into a boolean before use.
   */
  HabilitarExibicaoExtratoMesAtual?: boolean | null;
}

@Service()
export class ProfessionalService {
  private readonly areaSecaoService = inject(AreaSecaoService);

  private readonly api = inject(ApiService);

  getExtratos(periodo?: string): Resposta<ResumoExtrato[]> {
    // Without a period the query is left out altogether and the choice of month falls to the
    // server.
    return this.api.ler('Profissional/resumo-extrato' + (periodo ? `?periodo=${periodo}` : ''));
  }

  /**
   * The summaries of the current month, if `mesAtual` allows it and the month's production is known. Otherwise
   * those of the month before.
   */
  obterResumos(mesAtual: boolean): Observable<ResumoExtrato[]> {
    // If the current month's list has entries but none of kind `analitico`, the method calls
    // itself with false. That second call cannot repeat, since the condition needs `mesAtual`. In
    // April, a list with only `inss` leads to a request for March, whereas an empty list is
    // returned as it is. Going back from 31 March gives the last day of February, because dayjs
    // keeps the date within the month.
    return this.getExtratos(
      dayjs()
        .subtract(mesAtual ? 0 : 1, 'month')
        .format('YYYY-MM-DD'),
    ).pipe(
      map(exigirLista),
      switchMap((resumos) =>
        mesAtual &&
        resumos.length &&
        !resumos.some(({ tipo }) => tipo === TipoResumoExtrato.analitico)
          ? this.obterResumos(false)
          : of(resumos),
      ),
    );
  }

  obterSecoesHome(): Observable<{ destaques: Secao[]; utilidades: Secao[] }> {
    // Both lists use this one test, once negated, so a section lands in exactly one of them.
    // Without a configuration it counts as a utility.
    const ehDestaque = (secao: Secao) => !!secao.configuracaoObjeto?.['exibirComoDestaque'];
    return this.areaSecaoService.obterSecoesHome(AreaInternaApp.PROFISSIONAL).pipe(
      map((secoes) => ({
        destaques: secoes.filter(ehDestaque),
        utilidades: secoes.filter((secao) => !ehDestaque(secao)),
      })),
    );
  }

  /** The switches in the configuration of a feature's section. */
  obterConfiguracao<T extends object>(idFuncionalidade: number): Observable<Partial<T>> {
    // Only the first section is read. There may be none, and the result is `Partial`, so callers
    // must cope with each switch being absent.
    return this.areaSecaoService
      .obterSecoesPorTipoFuncionalidade(idFuncionalidade, AreaInternaApp.PROFISSIONAL)
      .pipe(map((secoes) => lerChaves<T>(secoes?.[0]?.configuracao)));
  }
}
