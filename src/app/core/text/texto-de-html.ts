import { type Texto, textoDe } from './texto';

/**
 * The plain text of HTML, for places that can't show formatting. No script in it runs, and no picture is
 * loaded.
 */
export function textoDeHtml(html: Texto): string {
  const comEspacos = textoDe(html).replace(/<(br|\/p|\/div|\/li|\/h\d)\b/gi, ' $&');
  const { body } = new DOMParser().parseFromString(comEspacos, 'text/html');
  body.querySelectorAll('script, style').forEach((elemento) => elemento.remove());
  return (body.textContent ?? '').replace(/\s+/g, ' ').trim();
}
