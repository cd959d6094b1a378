/** The words of an HTML text, for what shows or reads plain text only. Nothing in it runs or loads. */
export function textoDeHtml(html: string | null | undefined): string {
  const comEspacos = (html ?? '').replace(/<(br|\/p|\/div|\/li|\/h\d)\b/gi, ' $&');
  const { body } = new DOMParser().parseFromString(comEspacos, 'text/html');
  body.querySelectorAll('script, style').forEach((elemento) => elemento.remove());
  return (body.textContent ?? '').replace(/\s+/g, ' ').trim();
}
