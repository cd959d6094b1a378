import { type Signal, computed } from '@angular/core';

import { lerChaves } from '#core/cms/ler-chaves';
import { secoesDaArea } from '#core/cms/secoes-da-area';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import type { AutorizacaoSingular } from '../autorizacao-singular';

/** What a cooperative shows of its authorisations. */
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
  /** Badges and the filter use the finer states. */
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

/** The settings that a page was opened with, or else the defaults; the section's own win over both. */
export function configuracoesDeAutorizacao(
  dadas: () => string | ConfiguracoesDeAutorizacao | undefined,
): Signal<ConfiguracoesDeAutorizacao> {
  const secoes = secoesDaArea();
  return computed(() => {
    const secao = secoes()?.find((uma) => ehDa(uma, TipoFuncionalidade.ConsultaDeAutorizacoes));
    const { linkExternoGuiaMedico, ...daSecao } = lerChaves<ConfiguracoesDeAutorizacao>(
      secao?.configuracao,
    );
    // Clinics ask for the guide: while nobody can tell, members may try to get it.
    const semSecoes = secoes() === null && { guiaPdf: true };
    const daPagina = lerChaves<ConfiguracoesDeAutorizacao>(dadas() ?? CONFIGURACOES_PADRAO);
    // No link from outside may say which site the page opens.
    return { ...semSecoes, ...daPagina, ...daSecao, linkExternoGuiaMedico };
  });
}

export function ehDa(secao: Secao, funcionalidade: number): boolean {
  return (secao.tipoFuncionalidade ?? secao.idFuncionalidade) === funcionalidade;
}

/** Only what is approved, wholly or in part, has a guide to download. */
export function temGuiaPdf(
  { status }: AutorizacaoSingular,
  { guiaPdf }: ConfiguracoesDeAutorizacao,
): boolean {
  return !!guiaPdf && (status === 1 || status === 2);
}
