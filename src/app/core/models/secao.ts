import type { AreaInternaApp } from './area-interna-app';
import type { TamanhoBlocoPlanoSaude } from './tamanho-bloco-plano-saude';
import type { TipoAcaoSecao } from './tipo-acao-secao';

/**
 * An entry of a home, a profile or a menu, as the content management describes it. Pages also pass records of
 * their own to the services that open sections. So only the name is always set.
 */
export interface Secao {
  nome: string;
  id?: number;
  /** The section's id, in records that are not sections themselves. If it is set, `id` isn't used. */
  idSecao?: number;
  tipo?: TipoAcaoSecao;
  /** The feature that opens. What the number means depends on the area's own list of features. */
  idFuncionalidade?: number;
  tipoFuncionalidade?: number;
  areaApp?: AreaInternaApp;

  /** The page's route: its segments, their text, or a path. The texts may end in a query. */
  rota?: string | unknown[];
  rotaApp?: string;
  /** The route of the feature itself. Set when `rota` leads to an onboarding first. */
  rotaExtra?: string | unknown[] | null;
  rotaOpcoes?: OpcoesRota;
  origemRota?: string;
  idOnboardingDinamico?: number;
  frequenciaExibicao?: 'sempre' | 'visualizacaoUnica' | null;
  jaAcessouOnboardingDinamico?: boolean;
  responsavelFinanceiro?: boolean;
  numeroCarteirinha?: string;

  linkExterno?: string;
  habilitarSubLinkExterno?: boolean;
  /** Spelt as the back end sends it. */
  abriEmWebView?: boolean;
  abrirWebViewComInAppBrowser?: boolean;
  corCabecalhoAbrirWebViewComInAppBrowser?: string;
  tituloModalPermissoes?: string;
  textoModalPermissoes?: string;
  solicitarPermissaoCamera?: boolean;
  solicitarPermissaoMicrofone?: boolean;

  exibirPlanoSaude?: boolean;
  ordemPlanoSaude?: number;
  tamanhoBlocoPlanoSaude?: TamanhoBlocoPlanoSaude;
  descricaoBlocoPlanoSaude?: string;
  icone?: string;
  /** `icone` is the URL of a picture. */
  iconeCustom?: boolean;
  exibirDestaque?: boolean;
  exibirPerfil?: boolean;
  ordemPerfil?: number;
  selecaoPlano?: boolean;
  eventLoggerClick?: string;

  /** The feature's switches as JSON text. */
  configuracao?: string | null;
  configuracaoObjeto?: Record<string, unknown>;
  configuracaoEnvioArquivos?: ConfiguracaoEnvioArquivos;
  /** The entries of a menu, in their order. */
  idsItensMenu?: number[];
}

export interface OpcoesRota {
  queryParams?: Record<string, unknown>;
  state?: Record<string, unknown>;
}

export interface ConfiguracaoEnvioArquivos {
  /** Without the dot. */
  extensoes: string[];
  /** In megabytes. */
  tamanhoMaximo: number;
  quantidadeMaxima: number;
  descricao: string;
}

/** Whether a section can be used now, and what to tell the member if not. */
export interface StatusSecao {
  status: boolean;
  mensagem: string;
}
