import { type Texto, textoDe } from './texto.ts';

/**
 * Whether a list that the phone searches itself shows a row: `acha(this.busca(), nome, codigo)`. For people,
 * providers, plans and numbers. Lists of things, such as specialties and exams, take `acharCoisas`.
 *
 * Each word of the search stands somewhere in the texts, in any order, whatever the accents, capitals
 * and signs: "torax raio-x" finds "Raio X do tórax", "tsh" finds "T.S.H.". Only the "+" counts, as in
 * the codes of countries. A search without a word finds everything. It is quick enough to go through
 * thousands of rows at each key.
 */
export function acha(busca: Texto, ...textos: readonly Texto[]): boolean {
  const linha = dobrarLinha(textos);
  return palavrasDe(busca).every((palavra) => linha.includes(palavra));
}

/**
 * Searches a whole list of things: `acharCoisas(this.busca(), exames, ({ nome, codigo }) => [nome, codigo])`.
 * `termo` holds the words that were found, to be marked in bold.
 *
 * It finds the rows that `acha` finds. Where there are none, it leaves out little words such as "de", and
 * shortens the others until some row has them: "pediatra" finds "Pediatria". Among people that would find
 * strangers: "Marcela" for "Marcelo".
 */
export function acharCoisas<T>(
  busca: Texto,
  coisas: readonly T[],
  textosDe: (coisa: T, indice: number) => readonly Texto[],
): { achadas: T[]; termo: string } {
  const linhas = coisas.map((coisa, indice) => dobrarLinha(textosDe(coisa, indice)));
  const procurar = (termo: string) => {
    const palavras = palavrasDe(termo);
    const achadas = coisas.filter((_, indice) =>
      palavras.every((palavra) => linhas[indice].includes(palavra)),
    );
    return { achadas, termo };
  };
  const comoDigitada = procurar(textoDe(busca));
  if (comoDigitada.achadas.length) return comoDigitada;
  return procurar(encurtar(comoDigitada.termo, linhas));
}

const PALAVRINHA = /^(de|em|[dn][ao]s?)$/;

function encurtar(busca: string, linhas: readonly string[]): string {
  const palavras = separar(busca)
    .split(/\s+/)
    .filter((palavra) => palavra && !PALAVRINHA.test(dobrar(palavra)))
    .map((palavra) => inicioConhecido(palavra, linhas));
  // A search of little words alone stays: without them it would find everything.
  return palavras.join(' ') || busca;
}

/** What is left of a word when it loses letters from its end until some row has it. */
function inicioConhecido(palavra: string, linhas: readonly string[]): string {
  const menos = /[\d+]/.test(palavra) ? palavra.length : Math.max(5, palavra.length >> 1);
  for (let fim = palavra.length; fim >= menos; fim--) {
    const inicio = palavra.slice(0, fim);
    const procurado = dobrar(inicio);
    if (linhas.some((linha) => linha.includes(procurado))) return inicio;
  }
  return palavra;
}

function palavrasDe(busca: Texto): string[] {
  return dobrar(separar(textoDe(busca))).split(/\s+/);
}

function separar(busca: string): string {
  return busca.replace(/[-–/'’]/g, ' ');
}

function dobrarLinha(textos: readonly Texto[]): string {
  return dobrar(textos.map(textoDe).join(' '));
}

function dobrar(texto: string): string {
  return texto
    .normalize('NFKD')
    .toLowerCase()
    .replace(/[^a-z0-9+\s]+/g, '');
}
