/** What a file really is, whatever its name and its server say. */
export interface FormatoDeArquivo {
  /** How names of such files end; the first is for those that end otherwise. */
  extensoes: readonly string[];
  tipo: string;
}

/** What browsers download instead of showing it. */
const SO_BAIXAR = 'application/octet-stream';

/**
 * By the letters that each begins with. No page and no SVG may ever be here: a tab would run it as the
 * app's own, with the member's session in reach.
 */
const FORMATOS: readonly (FormatoDeArquivo & { marca: RegExp })[] = [
  { marca: /^(ï»¿)?\s*%PDF/, extensoes: ['pdf'], tipo: 'application/pdf' },
  { marca: /^\xFF\xD8\xFF/, extensoes: ['jpg', 'jpeg'], tipo: 'image/jpeg' },
  { marca: /^\x89PNG/, extensoes: ['png'], tipo: 'image/png' },
  { marca: /^GIF8/, extensoes: ['gif'], tipo: 'image/gif' },
  { marca: /^BM/, extensoes: ['bmp'], tipo: 'image/bmp' },
  { marca: /^RIFF.{4}WEBP/s, extensoes: ['webp'], tipo: 'image/webp' },
  { marca: /^.{4}ftyp(hei|hev|mif|msf)/s, extensoes: ['heic', 'heif'], tipo: SO_BAIXAR },
  {
    marca: /^PK/,
    extensoes: ['zip', 'docx', 'xlsx', 'pptx', 'odt', 'ods'],
    tipo: SO_BAIXAR,
  },
  {
    marca: /^\xD0\xCF.\xE0/s,
    extensoes: ['doc', 'xls', 'ppt'],
    tipo: SO_BAIXAR,
  },
];

/** Nothing for what the app neither keeps nor opens, such as a page in place of a document. */
export function formatoDeArquivo(base64: string): FormatoDeArquivo | undefined {
  const inicio = atob(base64.slice(0, 80).replace(/\s/g, '').slice(0, 64));
  return FORMATOS.find(({ marca }) => marca.test(inicio));
}

/**
 * The name with an ending that fits: its own, else the suggested one. "Guia 2.1" has none; "guia.pdf",
 * which is a photo, has a wrong one.
 */
export function nomeComExtensao(
  nome: string,
  { extensoes }: FormatoDeArquivo,
  sugestao = '',
): string {
  const [, inicio = nome, fim = ''] =
    FORMATOS.flatMap((formato) => formato.extensoes)
      .map((extensao) => new RegExp(`^(.+)\\.(${extensao})$`, 'i').exec(nome))
      .find(Boolean) ?? [];
  const cabe = (extensao: string) => extensoes.includes(extensao.toLowerCase());
  return `${inicio.replace(/\.+$/, '')}.${[fim, sugestao].find(cabe) ?? extensoes[0]}`;
}
