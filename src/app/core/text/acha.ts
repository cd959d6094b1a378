import { type Texto, textoDe } from './texto.ts';

/**
 * Whether a list that the phone searches itself shows a row: `acha(this.busca(), nome, codigo)`.
 *
 * Each word of the search stands somewhere in the texts, in any order, whatever the accents, capitals
 * and signs: "torax raio-x" finds "Raio X do tórax", "tsh" finds "T.S.H.". Only the "+" counts, as in
 * the codes of countries. A search without a word finds everything. It is quick enough to go through
 * thousands of rows at each key.
 */
export function acha(busca: Texto, ...textos: readonly Texto[]): boolean {
  const palavras = dobrar(textoDe(busca).replace(/[-–/'’]/g, ' ')).split(/\s+/);
  const texto = dobrar(textos.map(textoDe).join(' '));
  return palavras.every((palavra) => texto.includes(palavra));
}

function dobrar(texto: string): string {
  return texto
    .normalize('NFKD')
    .toLowerCase()
    .replace(/[^a-z0-9+\s]+/g, '');
}
