/** A way to reach the service desk; it opens like a section with a link. */
export interface CanalAtendimento {
  nome: string;
  linkExterno: string;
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
