import { escaparHtml } from '#core/text/accent-fold';
import type { CodigoEnviado } from './biometria-facial';

/** The phones that a code went to, where the face can't be checked: a `false` may be left out. */
export function telefonesDoCodigo({
  fullfaceAvailable,
  phoneList,
}: CodigoEnviado): readonly string[] | undefined {
  return (fullfaceAvailable ?? !phoneList?.length) ? undefined : (phoneList ?? []);
}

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
