import { lerChaves } from '#core/cms/ler-chaves';

/** How the page and its links look and open. */
export interface OpcoesDoSublink {
  titulo: string;
  tituloSublink?: string;
  /** HTML. */
  descricaoSublink?: string;
  abrirEmWebView: boolean;
  abrirWebViewComInAppBrowser: boolean;
  corCabecalhoAbrirWebViewComInAppBrowser: string;
  solicitarPermissaoCamera: boolean;
  solicitarPermissaoMicrofone: boolean;
  tituloModalPermissoes?: string;
  textoModalPermissoes?: string;
  /** Where the way back leads when no page lies beneath. */
  defaultHref: string;
}

const padrao: OpcoesDoSublink = {
  titulo: 'Links',
  abrirEmWebView: true,
  abrirWebViewComInAppBrowser: false,
  corCabecalhoAbrirWebViewComInAppBrowser: '#008c50',
  solicitarPermissaoCamera: false,
  solicitarPermissaoMicrofone: false,
  defaultHref: '/orbel/home',
};

/** From the JSON text of the section's options; what is missing or unreadable stays as it usually is. */
export function lerOpcoesDoSublink(rotaOpcoes: string | null | undefined): OpcoesDoSublink {
  const { queryParams } = lerChaves<{ queryParams: Record<string, unknown> }>(rotaOpcoes);
  const dadas = Object.entries(queryParams ?? {}).filter(
    ([, valor]) => valor != null && valor !== '',
  );
  const opcoes = { ...padrao, ...(Object.fromEntries(dadas) as Partial<OpcoesDoSublink>) };
  const { tituloSublink, descricaoSublink } = lerChaves<OpcoesDoSublink>(
    queryParams?.['configuracoes'] as string | undefined,
  );
  return { ...opcoes, tituloSublink, descricaoSublink };
}
