import { nomesDasSituacoes } from '#core/config/caminhos';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import { StringUtils } from '#core/text/string-utils';
import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';
import type { SituacaoReembolso, TipoProcedimento } from '../reembolso';

/**
 * Finds a request's situation in the list. If it isn't there, it gets the name that the request itself gives.
 */
export function situacaoDaLista(
  situacoes: readonly SituacaoReembolso[],
  codigo: Codigo,
  nome?: string,
): SituacaoReembolso {
  const situacao = situacoes.find(({ valor }) => mesmoCodigo(valor, codigo)) ?? {
    nome: StringUtils.toTitleCase(nome),
  };
  if (situacoes.some(({ cancelar }) => cancelar !== undefined)) return situacao;
  // This list doesn't say what can be cancelled: offer it for every open request. The back end refuses what
  // can't be cancelled.
  const { aprovado, reanalise } = situacao;
  const encerrada = aprovado || reanalise || nomesDasSituacoes.encerrada.test(situacao.nome);
  return { ...situacao, cancelar: !encerrada };
}

export function nomeDoTipo(
  tipos: readonly TipoProcedimento[],
  codigo: Codigo,
  nome?: string,
): string {
  return StringUtils.toTitleCase(
    StringUtils.semSublinhados(
      tipos.find((tipo) => mesmoCodigo(tipo.codigo, codigo))?.nome ?? nome,
    ),
  );
}

export function seloDe(
  { nome, icone, corLetra, corBorda, corFundo }: SituacaoReembolso,
  size?: 'lg',
): StatusBadgeConfig | null {
  return nome
    ? {
        text: nome,
        icon: icone,
        textColor: corLetra,
        borderColor: corBorda,
        backgroundColor: corFundo,
        size,
      }
    : null;
}
