import { type Texto, textoDe } from './texto';

/** The words of an HTML text, for what shows or reads plain text only. Nothing in it runs or loads. */
export function textoDeHtml(html: Texto): string {
  const comEspacos = textoDe(html).replace(/<(br|\/p|\/div|\/li|\/h\d)\b/gi, ' $&');
  const { body } = new DOMParser().parseFromString(comEspacos, 'text/html');
  body.querySelectorAll('script, style').forEach((elemento) => elemento.remove());
  return (body.textContent ?? '').replace(/\s+/g, ' ').trim();
}
