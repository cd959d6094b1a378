import { type Texto, textoDe } from './texto.ts';

/**
 * Whether a row of a list matches the search that the member types: `acha(this.busca(), nome, codigo)`. For
 * people, providers, plans and numbers. For lists of things, such as specialties and exams, use `acharCoisas`.
 *
 * Each word of the search must be part of one of the texts. Order, accents, capitals and punctuation don't
 * matter: "torax raio-x" finds "Raio X do tórax", "tsh" finds "T.S.H.". Only "+" must match, for country codes.
 * A search without a word finds everything.
 *
 * It is fast enough to search thousands of rows at each key.
 */
export function acha(busca: Texto, ...textos: readonly Texto[]): boolean {
  const linha = dobrarLinha(textos);
  return palavrasDe(busca).every((palavra) => linha.includes(palavra));
}

/**
 * Searches a whole list of things: `acharCoisas(this.busca(), exames, ({ nome, codigo }) => [nome, codigo])`.
 * `termo` gives the words that were found, to be marked in bold.
 *
 * It finds the same rows as `acha`. If there are none, it drops small words such as "de", and shortens the
 * other words until some row contains them: "pediatra" finds "Pediatria". Don't use it for the names of
 * people and towns, because it would find others: "Marcela" for "Marcelo".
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
  // If the search has only small words, keep them: an empty search would find everything.
  return palavras.join(' ') || busca;
}

/** Removes letters from the end of a word until some row contains it. */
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
