import { formatarCpf } from './cpf.ts';
import { digitos } from './digitos.ts';
import { type Texto, textoDe } from './texto.ts';

/** CNPJs given out since July 2026 may have letters in their first twelve places. */
const CNPJ = /(?:^|[^\dA-Z])([\dA-Z]{2}\.?[\dA-Z]{3}\.?[\dA-Z]{3}\/?[\dA-Z]{4}-?\d\d)(?![\dA-Z])/;

/** The digits and letters of a CPF or CNPJ as typed or pasted ("CNPJ 12.ABC.345/01DE-35"). */
export function lerDocumento(valor: Texto, digitando = false): string {
  const texto = textoDe(valor).toUpperCase();
  const semPalavras = digitando || /^[\dA-Z./-]*$/.test(texto);
  const escrito = semPalavras ? texto : (CNPJ.exec(texto)?.[1] ?? digitos(texto));
  return /^[\dA-Z]{0,12}\d*/.exec(escrito.replace(/[^\dA-Z]/g, ''))?.[0] ?? '';
}

/**
 * "123.456.789-09" or "11.222.333/0001-81", with the leading zeros that a number has lost. A document that the
 * back end has partly hidden stays as it is.
 */
export function formatarDocumento(valor: Texto): string {
  const texto = textoDe(valor).trim();
  const documento = lerDocumento(texto);
  // Only a number can have lost zeros. Any other text must have 11 or 14 characters, or it is no document.
  const inteiro = /^\d+$/.test(texto) || documento.length === 11 || documento.length === 14;
  if (!inteiro) return texto;
  return ehCnpj(documento)
    ? documento.padStart(14, '0').replace(/^(..)(...)(...)(....)(..)$/, '$1.$2.$3/$4-$5')
    : formatarCpf(documento.padStart(11, '0'));
}

/** Takes only the digits and letters of a document, without punctuation. */
export function ehCnpj(documento: string): boolean {
  return documento.length > 11 || /[A-Z]/.test(documento);
}
