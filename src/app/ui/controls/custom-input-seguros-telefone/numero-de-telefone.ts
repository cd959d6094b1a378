import { digitos } from '#core/text/digitos';
import { DDI_BRASIL } from '#core/text/telefone';

/** What the phone field tells its page. */
export interface NumeroDeTelefone {
  /** With "+". */
  ddi: string;
  /** As the field shows it. */
  numero: string;
  /** "+" and all digits. */
  formattedPhone: string;
  /** To be shown to whoever may not see all of it. */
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

/** "+55 (11) 98***-**21" */
function maskPhoneNumber(ddi: string, numero: string): string {
  return ddi === DDI_BRASIL
    ? `${ddi} ${numero.slice(0, 4)} ${numero.slice(5, 7)}***-**${numero.slice(13, 15)}`
    : `${ddi} ${numero.slice(0, 5)}***-**${numero.slice(-2)}`;
}
