/** The headers that tell the back end for whom, and for which plan, a request is made. */
export interface Identificacao extends Record<string, string> {
  cpfSelecionado: string;
  planoSelecionado: string;
}

let atual: Identificacao | undefined;

/**
 * All requests that `fazer` makes name this person, whoever is selected in the app. That ends when `fazer`
 * returns: a request after an `await` in it names the selected person again.
 */
export function emNomeDe<T>(pessoa: Identificacao | undefined, fazer: () => T): T {
  const antes = atual;
  atual = pessoa;
  try {
    return fazer();
  } finally {
    atual = antes;
  }
}

export const identificacaoAtual = () => atual;
