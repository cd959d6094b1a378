import { digitos } from '#core/text/digitos';
import { DDI_BRASIL } from '#core/text/telefone';

/** What the phone field emits to its page. */
export interface NumeroDeTelefone {
  /** The country code with "+": "+55". */
  ddi: string;
  /** The number as the field shows it, without the country code. */
  numero: string;
  /** The whole number as "+" and digits. */
  formattedPhone: string;
  /** Hides some of the digits, for screens that may not show the whole number. */
  phoneMask: string;
  hasError: boolean;
}

export function numeroDeTelefone(ddi: string, numero: string): NumeroDeTelefone {
  return {
    ddi,
    numero,
    formattedPhone: `+${digitos(ddi + numero)}`,
    phoneMask: maskPhoneNumber(ddi, numero),
    hasError: ddi === DDI_BRASIL && digitos(numero).length !== 11,
  };
}

/** Returns "+55 (11) 98***-**21". */
function maskPhoneNumber(ddi: string, numero: string): string {
  return ddi === DDI_BRASIL
    ? `${ddi} ${numero.slice(0, 4)} ${numero.slice(5, 7)}***-**${numero.slice(13, 15)}`
    : `${ddi} ${numero.slice(0, 5)}***-**${numero.slice(-2)}`;
}
