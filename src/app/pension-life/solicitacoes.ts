/*
 * Reads the withdrawal requests of a proposal and prepares them for display. `buscarSolicitacoes`
 * asks the service for them and passes the answer through `resultadoDe`, which turns a refusal
 * into an error. The list can then be filtered and sorted in memory, checked for open requests,
 * and given a badge for each status.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { type Observable, map } from 'rxjs';

import { CodigoErro, FuncionalidadeCodigoErro, ProdutoCodigoErro } from '#core/http/codigo-erro';
import { acha } from '#core/text/acha';
import { lerMomento } from '#core/text/momento';
import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';
import { PrevidenciaService } from '../lines/pension/previdencia-service';
import type { BuscaDeSolicitacoes, RespostaDoResgate, Solicitacao } from '../lines/pension/resgate';
import { SituacaoPagamento } from './situacao-pagamento';

export type Ordem = 'recente' | 'antigo';

export interface FiltroDeSolicitacoes {
  ordenarPor: Ordem;
  /**
   * An empty list matches no request; to see them all, pass `TODAS_AS_SITUACOES`.
   */
  situacoes: readonly string[];
}

/**
 * Derived from the constants, so a status added there also joins the search.
 */
export const TODAS_AS_SITUACOES: readonly string[] = Object.values(SituacaoPagamento);

/**
 * Partial, because the service may send a status that isn't listed here.
 */
const APARENCIAS: Partial<Record<string, StatusBadgeConfig>> = {
  [SituacaoPagamento.analise]: { dezevizType: 'warning', icon: 'fal fa-clock' },
  [SituacaoPagamento.pendente]: { dezevizType: 'warning', icon: 'fal fa-clock' },
  [SituacaoPagamento.realizado]: { dezevizType: 'success', icon: 'fal fa-check' },
  [SituacaoPagamento.suspenso]: { dezevizType: 'danger', icon: 'fal fa-times' },
};

export function badgeDaSolicitacao({
  situacao,
  situacaoEnum,
}: Solicitacao): StatusBadgeConfig | null {
  // An unlisted status gets no badge. The text is the service's own description, and the spread
  // leaves the shared entry unchanged.
  const aparencia = APARENCIAS[situacaoEnum];
  return aparencia ? { ...aparencia, text: situacao, size: 'sm' } : null;
}

/**
 * `Simulacao` allows no new withdrawal while a request is in one of these two statuses.
 */
export function estaEmAberto({ situacaoEnum }: Solicitacao): boolean {
  return situacaoEnum === SituacaoPagamento.analise || situacaoEnum === SituacaoPagamento.pendente;
}

/** All withdrawal requests of a proposal. The app itself filters them. */
export function buscarSolicitacoes(
  service: PrevidenciaService,
  numeroProposta: string,
  sortDirection: BuscaDeSolicitacoes['sortDirection'],
): Observable<Solicitacao[]> {
  // Each status is named in the filter and both dates are null, so neither narrows the search. A
  // successful answer without a result gives an empty list.
  const situacoes = TODAS_AS_SITUACOES.map((situacaoFiltro) => ({ situacaoFiltro }));
  return service
    .ObterHistoricoSolicitacao({
      numeroProposta,
      dataInicial: null,
      dataFinal: null,
      situacoes,
      sortDirection,
    })
    .pipe(map((resposta) => resultadoDe(resposta)?.solicitacoes ?? []));
}

export function resultadoDe<T>({
  responseStatus,
  result,
}: RespostaDoResgate<T>): T | null | undefined {
  // A refusal comes as an ordinary response, so it has to be thrown to reach the error handling of
  // the caller. A response without a status counts as refused too.
  if (responseStatus?.errorCode !== 'SUCCESS')
    throw new Error('O sistema de resgates recusou a consulta');
  return result;
}

export function filtrarSolicitacoes(
  solicitacoes: readonly Solicitacao[],
  { ordenarPor, situacoes }: FiltroDeSolicitacoes,
  termo: string,
): Solicitacao[] {
  // The sign turns the ascending comparison around: for day 1 and day 3, −1 × (1 − 3) = 2 puts day
  // 3 first.
  const sentido = ordenarPor === 'recente' ? -1 : 1;
  // `filter` returns a new array, so the sort doesn't reorder the caller's list.
  return solicitacoes
    .filter(
      ({ situacaoEnum, numeroSolicitacao }) =>
        situacoes.includes(situacaoEnum) && acha(termo, numeroSolicitacao),
    )
    .sort(
      (uma, outra) =>
        sentido * (+lerMomento(uma.dataHoraSolicitacao) - +lerMomento(outra.dataHoraSolicitacao)),
    );
}

/** The code that members tell the support. A refusal gets the code of HTTP status 400. */
export function codigoDaFalhaNoResgate(erro: unknown): string {
  // Errors thrown by `resultadoDe` carry no HTTP status, hence the fixed one.
  const status = erro instanceof HttpErrorResponse ? erro.status : 400;
  return CodigoErro.getMessage(
    ProdutoCodigoErro.previdencia,
    FuncionalidadeCodigoErro.resgatePrevidencia,
    status,
  );
}
