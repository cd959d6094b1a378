import { environment } from '#core/config/environment';
import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo } from '#core/config/plataforma';

/**
 * The URL schemes that may be opened: web pages, calls and messages, maps and rides, app stores, and the blob
 * URLs of the app's own files.
 */
const ABREM =
  /^(https?|tel|sms|mailto|whatsapp|geo|maps|comgooglemaps|waze|uber|cabify|taxis99|indriver|market|itms-apps|blob):$/;

/** Links may come from strangers. Fails for a script, a file on the phone or an inner page of another app. */
export function exigirEnderecoSeguro(url: string): void {
  if (!ABREM.test(new URL(url, document.baseURI).protocol)) {
    throw new ErroDispositivo('recusado', 'Endereço inválido');
  }
}

/** The complete URL, without the blanks that people type. iOS refuses URLs with blanks. */
export function enderecoInteiro(endereco: string): string {
  if (/^(tel|sms):/i.test(endereco)) return endereco.replace(/\s/g, '');
  const temEsquema = /^\w[\w+.-]*:/.test(endereco);
  const url = temEsquema ? endereco.trim() : new URL(endereco, document.baseURI).href;
  return url.replace(/\s/g, '%20');
}

/**
 * The URL for requests of the app itself. On phones, plain HTTP becomes HTTPS: the phone refuses HTTP, which
 * older links still use, and nearly all sites answer by HTTPS too. In trials the back end itself uses HTTP, and
 * phones allow it.
 */
export function enderecoPermitido(url: string): string {
  const { href } = new URL(url, document.baseURI);
  const soHttps = ehDispositivo() && /^https:/i.test(environment.apiUrl);
  return soHttps ? href.replace(/^http:/, 'https:') : href;
}

/**
 * Opens the URL as a tap on a link would: the app for it opens, and the page stays. The browser doesn't ask
 * whether to leave the page and lose what was typed.
 */
export function seguirLink(url: string): void {
  const link = document.createElement('a');
  link.href = url;
  document.body.append(link);
  link.click();
  link.remove();
}

/**
 * Whether the app was started from an iPhone's home screen. It has no downloads there, and an opened document
 * would cover it with no way back. The share sheet shows and saves files instead.
 */
export function soCompartilha(): boolean {
  return !!(navigator as { standalone?: boolean }).standalone;
}

/** Saves the file in the browser's downloads, or offers it in the share sheet (`soCompartilha`). */
export async function baixarNoNavegador(conteudo: Blob, nome: string): Promise<void> {
  if (soCompartilha()) {
    const arquivo = new File([conteudo], nome, { type: conteudo.type });
    await navigator.share({ files: [arquivo] }).catch((erro: unknown) => {
      // Closing the share sheet is no failure.
      if (ErroDispositivo.de(erro).motivo !== 'cancelado') throw erro;
    });
    return;
  }
  const link = document.createElement('a');
  link.href = URL.createObjectURL(conteudo);
  link.download = nome;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}
