import { type Signal, computed } from '@angular/core';

import { lerChaves } from '#core/cms/ler-chaves';
import { secoesDaArea } from '#core/cms/secoes-da-area';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import type { AutorizacaoSingular } from '../autorizacao-singular';

/** What a cooperative shows of its members' authorisations. */
export interface ConfiguracoesDeAutorizacao {
  exibirSenhaDaAutorizacao?: boolean;
  exibirAQuantidadeAprovada?: boolean;
  exibirAQuantidadeExecutada?: boolean;
  exibirSaldo?: boolean;
  /** The title of an authorisation's procedures. */
  nomenclaturaNoDetalhamento?: string;
  exibirSolicitarReanalise?: boolean;
  exibirLinhaDoTempo?: boolean;
  exibirAnexarDocumentos?: boolean;
  exibirDetalhes?: boolean;
  /** Badges and the filter use the states of `codigoStatusExibicao`, of which several share a `status`. */
  permitirFiltroPersonalizado?: boolean;
  usarGuiaMedico?: boolean;
  usarGuiaMedicoExterno?: boolean;
  linkExternoGuiaMedico?: string;
  guiaPdf?: boolean;
}

export const CONFIGURACOES_PADRAO: ConfiguracoesDeAutorizacao = {
  exibirSenhaDaAutorizacao: true,
  exibirAQuantidadeAprovada: true,
  exibirAQuantidadeExecutada: true,
  exibirSaldo: true,
  exibirSolicitarReanalise: true,
  nomenclaturaNoDetalhamento: 'Procedimentos',
};

export const PRODUTO_SINGULAR = 'saudeSingular';

/** The settings that the page was opened with, or else the defaults. Those of the section replace both. */
export function configuracoesDeAutorizacao(
  dadas: () => string | ConfiguracoesDeAutorizacao | undefined,
): Signal<ConfiguracoesDeAutorizacao> {
  const secoes = secoesDaArea();
  return computed(() => {
    const secao = secoes()?.find((uma) => ehDa(uma, TipoFuncionalidade.ConsultaDeAutorizacoes));
    const { linkExternoGuiaMedico, ...daSecao } = lerChaves<ConfiguracoesDeAutorizacao>(
      secao?.configuracao,
    );
    // If the settings could not be loaded, offer the guide's PDF: clinics ask for it, and the member may try.
    const semSecoes = secoes() === null && { guiaPdf: true };
    const daPagina = lerChaves<ConfiguracoesDeAutorizacao>(dadas() ?? CONFIGURACOES_PADRAO);
    // Only from the section's settings: a link into the app must not decide which site the page opens.
    return { ...semSecoes, ...daPagina, ...daSecao, linkExternoGuiaMedico };
  });
}

export function ehDa(secao: Secao, funcionalidade: number): boolean {
  return (secao.tipoFuncionalidade ?? secao.idFuncionalidade) === funcionalidade;
}

/** Only authorisations that are approved, wholly or in part, have a guide to download. */
export function temGuiaPdf(
  { status }: AutorizacaoSingular,
  { guiaPdf }: ConfiguracoesDeAutorizacao,
): boolean {
  return !!guiaPdf && (status === 1 || status === 2);
}
