import { escaparHtml } from '#core/text/accent-fold';

/** To which phones a code went, as HTML; nothing without phones. The first text stands before them. */
export function descreverCodigo(
  inicio: string,
  telefones: readonly string[],
  formato: string,
  separador: string,
): string {
  if (!telefones.length) return '';
  const lista = telefones.map((telefone) =>
    escaparHtml(telefone.replace(/^\+55(\d{2})(\d{5})(\d{4})$/, formato)),
  );
  return `${inicio}<br><b>${lista.join(separador)}</b>`;
}
