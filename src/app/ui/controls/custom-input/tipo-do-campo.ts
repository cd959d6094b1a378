import type { Mascara } from '#ui/controls/mascara/mascara';

/** What a field's `type` means for the native field, the keyboard and the mask. */
interface TipoDoCampo {
  type?: string;
  inputmode?: string;
  autocomplete?: string;
  mascara?: Mascara;
}

const numerico: TipoDoCampo = { type: 'text', inputmode: 'numeric' };

const tipos: Record<string, TipoDoCampo | (() => TipoDoCampo)> = {
  data: { ...numerico, mascara: '99/99/9999' },
  cpf: { ...numerico, mascara: '999.999.999-99' },
  cep: { ...numerico, mascara: '99999-999', autocomplete: 'postal-code' },
  // New CNPJs have letters.
  person: { type: 'text', mascara: 'person' },
  integer: { ...numerico, mascara: inteiro },
  conta: () => ({ ...numerico, mascara: numeroDaConta() }),
  decimal: { type: 'text', inputmode: 'decimal', mascara: decimal },
  email: { inputmode: 'email', autocomplete: 'email' },
  url: { inputmode: 'url' },
  tel: { inputmode: 'tel', autocomplete: 'tel', mascara: 'ddd' },
};

export function tipoDoCampo(type: string): TipoDoCampo & { type: string } {
  const tipo = Object.hasOwn(tipos, type) ? tipos[type] : {};
  return { type, ...(typeof tipo === 'function' ? tipo() : tipo) };
}

function inteiro(texto: string): string {
  return texto.replace(/\D/g, '');
}

/**
 * The number of an account or agency without its check digit, which has a field of its own: "12345-6"
 * and "12345 6" are 12345. The hyphen that was typed is gone from the field when the digit follows, so
 * each field remembers where its number has ended, until something is deleted.
 */
function numeroDaConta(): (texto: string, digitando?: boolean) => string {
  let completo = '';
  return (texto, digitando) => {
    const escrito = texto.replace(/^\D+/, '');
    const numero = inteiro(escrito.replace(/[^\d.\s].*$|[\s.]+\d{0,2}\s*$/, ''));
    if (!digitando) {
      if (numero !== completo) completo = '';
    } else if (completo && numero.startsWith(completo)) {
      return completo;
    } else {
      completo = /[^\d.]/.test(escrito) ? numero : '';
    }
    return numero;
  };
}

/** One comma, and what was typed as another one goes: "1,2,3" is 1,23. */
function decimal(texto: string): string {
  const [antes, ...depois] = texto.replace(/[^\d.,]|^[.,]+/g, '').split(/[.,]/);
  return depois.length ? `${antes},${depois.join('')}` : antes;
}
