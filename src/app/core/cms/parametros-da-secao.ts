import type { Secao } from '#core/models/secao';

/** The query parameters that tell a section's page its title, its link and how to open the link. */
export function parametrosDoLink(secao: Secao): Record<string, unknown> {
  return {
    titulo: secao.nome,
    abrirEmWebView: secao.abriEmWebView ?? '',
    url: secao.linkExterno ?? '',
    abrirWebViewComInAppBrowser: secao.abrirWebViewComInAppBrowser ?? '',
    corCabecalhoAbrirWebViewComInAppBrowser: secao.corCabecalhoAbrirWebViewComInAppBrowser ?? '',
    solicitarPermissaoCamera: secao.solicitarPermissaoCamera ?? false,
    solicitarPermissaoMicrofone: secao.solicitarPermissaoMicrofone ?? false,
    tituloModalPermissoes: secao.tituloModalPermissoes ?? '',
    textoModalPermissoes: secao.textoModalPermissoes ?? '',
  };
}

/** The parameters of `parametrosDoLink`, with the section's switches and its area. */
export function parametrosDaSecao(secao: Secao): Record<string, unknown> {
  return {
    ...parametrosDoLink(secao),
    configuracoes: secao.configuracao ?? '',
    areaApp: secao.areaApp ?? '',
  };
}
