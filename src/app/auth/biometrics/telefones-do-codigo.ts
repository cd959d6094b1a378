import { escaparHtml } from '#core/text/accent-fold';
import type { CodigoEnviado } from './biometria-facial';

/**
 * The phones that a code was sent to because the face can't be checked; undefined if it can. The back end may
 * leave out `fullfaceAvailable` when it is false.
 */
export function telefonesDoCodigo({
  fullfaceAvailable,
  phoneList,
}: CodigoEnviado): readonly string[] | undefined {
  return (fullfaceAvailable ?? !phoneList?.length) ? undefined : (phoneList ?? []);
}

/** Lists the phones that a code was sent to, as HTML, after the text `inicio`. Empty without phones. */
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
