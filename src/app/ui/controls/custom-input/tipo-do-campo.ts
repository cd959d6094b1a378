import type { Mascara } from '#ui/controls/mascara/mascara';

/** What a field's `type` means for the native field, the keyboard and the mask. */
interface TipoDoCampo {
  type?: string;
  inputmode?: string;
  autocomplete?: string;
  mascara?: Mascara;
}

const numerico: TipoDoCampo = { type: 'text', inputmode: 'numeric' };

const tipos: Record<string, TipoDoCampo> = {
  data: { ...numerico, mascara: '99/99/9999' },
  cpf: { ...numerico, mascara: '999.999.999-99' },
  cep: { ...numerico, mascara: '99999-999', autocomplete: 'postal-code' },
  person: { ...numerico, mascara: 'person' },
  integer: { ...numerico, mascara: inteiro },
  conta: { ...numerico, mascara: semDigitoVerificador },
  decimal: { type: 'text', inputmode: 'decimal', mascara: decimal },
  email: { inputmode: 'email', autocomplete: 'email' },
  url: { inputmode: 'url' },
  tel: { inputmode: 'tel', autocomplete: 'tel', mascara: 'ddd' },
};

export function tipoDoCampo(type: string): TipoDoCampo & { type: string } {
  return { type, ...(Object.hasOwn(tipos, type) ? tipos[type] : {}) };
}

function inteiro(texto: string): string {
  return texto.replace(/\D/g, '');
}

/** Leaves out an account's check digit, which has a field of its own: "12345-6" is 12345. */
function semDigitoVerificador(texto: string): string {
  return inteiro(texto.split('-', 1)[0]);
}

/** One comma, and what was typed as another one goes: "1,2,3" is 1,23. */
function decimal(texto: string): string {
  const [antes, ...depois] = texto.replace(/[^\d.,]|^[.,]+/g, '').split(/[.,]/);
  return depois.length ? `${antes},${depois.join('')}` : antes;
}
