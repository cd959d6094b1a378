import { environment } from '#core/config/environment';
import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { ehDispositivo } from '#core/config/plataforma';

/** The web, calls and messages, maps and rides, the stores, and what the app itself has written. */
const ABREM =
  /^(https?|tel|sms|mailto|whatsapp|geo|maps|comgooglemaps|waze|uber|cabify|taxis99|indriver|market|itms-apps|blob):$/;

/** Links come from strangers: a script, a file of the phone or another app's inner page stays closed. */
export function exigirEnderecoSeguro(url: string): void {
  if (!ABREM.test(new URL(url, document.baseURI).protocol)) {
    throw new ErroDispositivo('recusado', 'Endereço inválido');
  }
}

/** The whole address, without the blanks that people write in one: iOS opens none that has them. */
export function enderecoInteiro(endereco: string): string {
  if (/^(tel|sms):/i.test(endereco)) return endereco.replace(/\s/g, '');
  const temEsquema = /^\w[\w+.-]*:/.test(endereco);
  const url = temEsquema ? endereco.trim() : new URL(endereco, document.baseURI).href;
  return url.replace(/\s/g, '%20');
}

/**
 * As the app itself may ask for it: phones refuse it plain HTTP, which older links still have, though nearly
 * all sites answer by HTTPS too. In trials the back end speaks HTTP, and phones allow it.
 */
export function enderecoPermitido(url: string): string {
  const { href } = new URL(url, document.baseURI);
  const soHttps = ehDispositivo() && /^https:/i.test(environment.apiUrl);
  return soHttps ? href.replace(/^http:/, 'https:') : href;
}

/**
 * Hands the address to the app that takes it, as a tap on a link would: the page stays, and nobody is asked
 * whether to leave what they have typed there.
 */
export function seguirLink(url: string): void {
  const link = document.createElement('a');
  link.href = url;
  document.body.append(link);
  link.click();
  link.remove();
}

/**
 * On the home screen of an iPhone the app has no downloads, and a document would cover it for good: there the
 * share sheet shows and saves files.
 */
export function soCompartilha(): boolean {
  return !!(navigator as { standalone?: boolean }).standalone;
}

/** Puts a file among the browser's downloads. */
export async function baixarNoNavegador(conteudo: Blob, nome: string): Promise<void> {
  if (soCompartilha()) {
    const arquivo = new File([conteudo], nome, { type: conteudo.type });
    await navigator.share({ files: [arquivo] }).catch((erro: unknown) => {
      // Whoever closes the sheet has decided.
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
