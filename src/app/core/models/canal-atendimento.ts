/** A way to be cared for, or to reach the service desk: a page of the app, or a link. */
export interface CanalAtendimento {
  nome: string;
  /** The product category, as in `TipoProduto`. */
  tipo?: number;
  /** The areas whose members can use the channel. Without a list, all members can. */
  produtos?: (number | string)[] | null;

  /** A page's segments and its query, both as JSON text. */
  rotaApp?: string | null;
  queryRotaApp?: string | null;
  idFuncionalidade?: number | null;
  idOnboardingDinamico?: number | null;
  frequenciaExibicao?: 'sempre' | 'visualizacaoUnica' | null;

  linkExterno?: string;
  abrirEmWebView?: boolean;
  abrirWebViewComInAppBrowser?: boolean;
  corCabecalhoAbrirWebViewComInAppBrowser?: string;
  tituloModalPermissoes?: string;
  textoModalPermissoes?: string;
  solicitarPermissaoCamera?: boolean;
  solicitarPermissaoMicrofone?: boolean;
  /** JSON text. */
  configuracoes?: string;
}
