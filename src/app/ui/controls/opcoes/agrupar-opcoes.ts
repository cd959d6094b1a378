/*
 * Splits the options in one pass into featured ones and a map of groups by initial, then sorts
 * each part by its own rule: the featured ones by the place of the word they matched, the letters
 * and their options by Portuguese collation. Only arrays built here are sorted, so the caller's
 * list keeps its order.
 */
import { textoDaOpcao } from './buscar-opcoes';
import type { SelectOption } from './select-option';

export interface GrupoDeOpcoes {
  nome: string;
  opcoes: readonly SelectOption[];
}

/**
 * Groups the options: featured ones first, the others by their initials. With `prontoSocorro` the options that
 * contain "pronto socorro" or "todos" are featured, and "todos" comes first.
 */
export function groupItemsByInitial(
  opcoes: readonly SelectOption[],
  destaques: readonly string[] = [],
  prontoSocorro = false,
): GrupoDeOpcoes[] {
  const palavras = destaques.map((palavra) => palavra.toLowerCase());
  const procuradas = prontoSocorro ? ['pronto socorro', 'todos'] : palavras;
  const destacadas: { opcao: SelectOption; texto: string; lugar: number }[] = [];
  const letras = new Map<string, { opcao: SelectOption; texto: string }[]>();

  for (const opcao of opcoes) {
    const original = textoDaOpcao(opcao.option ?? opcao.label);
    const texto = original.toLowerCase();
    if (procuradas.some((palavra) => texto.includes(palavra))) {
      // The place is looked up in `palavras` even with `prontoSocorro`. An option that matches
      // none of them gets -1 and sorts before those with a place; equal places keep their input
      // order.
      const lugar = palavras.findIndex((palavra) => texto.includes(palavra));
      destacadas.push({ opcao, texto, lugar });
      continue;
    }
    // An empty text gives the key '', so such options share a group without a name.
    const letra = original.charAt(0).toUpperCase();
    const grupo = letras.get(letra);
    if (grupo) grupo.push({ opcao, texto: original });
    else letras.set(letra, [{ opcao, texto: original }]);
  }

  destacadas.sort((a, b) => a.lugar - b.lugar);
  const todos = prontoSocorro ? destacadas.findIndex(({ texto }) => texto.includes('todos')) : -1;
  if (todos > 0) destacadas.unshift(...destacadas.splice(todos, 1));

  // `compare` can be taken off the collator because it is a getter that returns a bound function.
  const { compare } = new Intl.Collator('pt-BR');
  const grupos = [...letras]
    .sort(([a], [b]) => compare(a, b))
    .map(([nome, grupo]) => ({
      nome,
      opcoes: grupo.sort((a, b) => compare(a.texto, b.texto)).map(({ opcao }) => opcao),
    }));
  if (!destacadas.length) return grupos;
  return [{ nome: 'Destaques', opcoes: destacadas.map(({ opcao }) => opcao) }, ...grupos];
}
