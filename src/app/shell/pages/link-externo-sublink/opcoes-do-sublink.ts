import { lerChaves } from '#core/cms/ler-chaves';

/** The texts of the page, and how its links open. */
export interface OpcoesDoSublink {
  titulo: string;
  tituloSublink?: string;
  /** The description, as HTML. */
  descricaoSublink?: string;
  abrirEmWebView: boolean;
  abrirWebViewComInAppBrowser: boolean;
  corCabecalhoAbrirWebViewComInAppBrowser: string;
  solicitarPermissaoCamera: boolean;
  solicitarPermissaoMicrofone: boolean;
  tituloModalPermissoes?: string;
  textoModalPermissoes?: string;
  /** The route that the back button opens when there is no page below. */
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

/** Reads the options from the section's JSON text. Missing or unreadable options keep their defaults. */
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
