import type { Mascara } from '#ui/controls/mascara/mascara';

/** The native type, the keyboard and the mask for a field's `type`. */
interface TipoDoCampo {
  type?: string;
  inputmode?: string;
  autocomplete?: string;
  /** Switches off the keyboard's corrections and its capital at the beginning. */
  literal?: boolean;
  mascara?: Mascara;
}

const numerico: TipoDoCampo = { type: 'text', inputmode: 'numeric' };

const tipos: Record<string, TipoDoCampo | (() => TipoDoCampo)> = {
  data: { ...numerico, mascara: '99/99/9999' },
  cpf: { ...numerico, mascara: '999.999.999-99' },
  cep: { ...numerico, mascara: '99999-999', autocomplete: 'postal-code' },
  // A text field: new CNPJs contain letters.
  person: { type: 'text', mascara: 'person' },
  integer: { ...numerico, mascara: inteiro },
  conta: () => ({ ...numerico, mascara: numeroDaConta() }),
  decimal: { type: 'text', inputmode: 'decimal', mascara: decimal },
  // `type="text"`, since `type="email"` hides the cursor's position and the blanks at the end from scripts.
  email: {
    type: 'text',
    inputmode: 'email',
    autocomplete: 'email',
    literal: true,
    mascara: semEspacos,
  },
  // A text field: codes may contain letters.
  codigo: { type: 'text', literal: true },
  url: { inputmode: 'url' },
  tel: { inputmode: 'tel', autocomplete: 'tel', mascara: 'ddd' },
};

export function tipoDoCampo(type: string): TipoDoCampo & { type: string } {
  const tipo = Object.hasOwn(tipos, type) ? tipos[type] : {};
  return { type, ...(typeof tipo === 'function' ? tipo() : tipo) };
}

function semEspacos(texto: string): string {
  return texto.replace(/\s/g, '');
}

function inteiro(texto: string): string {
  return texto.replace(/\D/g, '');
}

/**
 * Mask for the number of an account or agency without its check digit, which has a field of its own: "12345-6"
 * and "12345 6" are 12345.
 *
 * The separator disappears from the field when the next digit follows. Only the third digit after it tells that
 * these are no check digits: "12345-67" is 12345, but "12345-678" is 12345678. So each field remembers what was
 * typed, until something other than its end is changed.
 */
function numeroDaConta(): (texto: string, digitando?: boolean) => string {
  let escrito = '';
  let numero = '';
  return (texto, digitando) => {
    const mais = texto.startsWith(numero) ? texto.slice(numero.length) : null;
    if (digitando) {
      escrito = mais !== null && mais.length < 2 ? escrito + mais : texto;
      numero = semDigitoVerificador(escrito);
    } else if (mais !== '') {
      escrito = numero = semDigitoVerificador(texto);
    }
    return numero;
  };
}

function semDigitoVerificador(conta: string): string {
  return inteiro(conta.replace(/\D+$/, '').replace(/(\d)\D+\d{1,2}$/, '$1'));
}

/** Keeps the first comma or point as the comma and removes the others: "1,2,3" is 1,23. */
function decimal(texto: string): string {
  const [antes, ...depois] = texto.replace(/[^\d.,]|^[.,]+/g, '').split(/[.,]/);
  return depois.length ? `${antes},${depois.join('')}` : antes;
}
