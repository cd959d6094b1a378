/** The real type of a file, taken from its content. Its name and its server may be wrong. */
export interface FormatoDeArquivo {
  /** The extensions of this format. A file with any other extension gets the first of these. */
  extensoes: readonly string[];
  tipo: string;
}

/** A MIME type that browsers download and don't show. */
const SO_BAIXAR = 'application/octet-stream';

/**
 * Each format, with the bytes that its files begin with. Never add HTML or SVG: a tab would run its scripts on
 * the app's own origin, where they could read the member's session.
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

/**
 * Undefined for content that the app neither stores nor opens, such as a web page sent in place of a document.
 */
export function formatoDeArquivo(base64: string): FormatoDeArquivo | undefined {
  const inicio = atob(base64.slice(0, 80).replace(/\s/g, '').slice(0, 64));
  return FORMATOS.find(({ marca }) => marca.test(inicio));
}

/**
 * The name with an extension that fits the content: its own if it fits, else `sugestao`. "Guia 2.1" has no
 * extension. "guia.pdf" has the wrong one if the file is a photo.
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
