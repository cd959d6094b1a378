/** A product line. Routes and statements name it by `value`, lists of contracts by `codigo`. */
export interface Ramo {
  value: string;
  codigo: string;
  title: string;
  /** A `line` of the theme, which gives the colours. */
  line: string;
}

export const RAMOS: readonly Ramo[] = [
  { value: 'saude', codigo: '1', title: 'Saúde Vozodiz', line: 'saude' },
  { value: 'odonto', codigo: '2', title: 'Odonto', line: 'odonto' },
  { value: 'vida', codigo: '3', title: 'Vida', line: 'vida' },
  { value: 'ramoselementares', codigo: '4', title: 'Ramos Elementares', line: 'patrimonio' },
  { value: 'previdencia', codigo: '5', title: 'Previdência', line: 'previdencia' },
  { value: 'saudeSingular', codigo: '6', title: 'Plano de Saúde', line: 'plano' },
];

/**
 * Finds a line by its word or its code. Finds none for "null", which routes carry if they mean no certain line.
 */
export function acharRamo(nome: string | null | undefined): Ramo | undefined {
  const palavra = nome === 'ramos' ? 'ramoselementares' : nome;
  return RAMOS.find(({ value, codigo }) => value === palavra || codigo === palavra);
}
