import type { AbstractControl, ValidationErrors } from '@angular/forms';

import { digitos } from '#core/text/digitos';
import type { AnexoPendente, DocumentoPendente } from '../../autorizacao-singular';

const LETRAS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

export function criarAnexo(
  { chave, documentoCodigo, documentoDescricao }: DocumentoPendente,
  anexo: string,
): AnexoPendente {
  const nome = Array.from(
    { length: 7 },
    () => LETRAS[Math.floor(Math.random() * LETRAS.length)],
  ).join('');
  return { anexo, chave, documentoCodigo, documentoDescricao, documentoNome: `IMG-${nome}.jpeg` };
}

/** An area code and nine digits that are not all the same. */
export function celularComDddValidator({
  value,
}: AbstractControl<string>): ValidationErrors | null {
  return /^\d\d(?!(\d)\1{8})\d{9}$/.test(digitos(value)) ? null : { numeroCelularInvalido: true };
}

export function textoDoPrazo(prazo?: number | null): string {
  if (!prazo) return '';
  return `O prazo de retorno conforme RN 395 é de ${prazo} ${prazo > 1 ? 'dias úteis' : 'dia útil'}.`;
}
