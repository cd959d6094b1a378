import { type Texto, textoDe } from './texto';

/** Cuts a text that is longer than the limit at its last blank, and adds "...". */
export function cortarTexto(valor: Texto, limite: number): string {
  const texto = textoDe(valor);
  if (texto.length <= limite) return texto;
  const inicio = texto.slice(0, limite);
  const espaco = inicio.lastIndexOf(' ');
  return `${espaco > 0 ? inicio.slice(0, espaco) : inicio}...`;
}
