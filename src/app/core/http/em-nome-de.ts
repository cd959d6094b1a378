/** By which headers the back end knows for whom and for which plan something is asked. */
export interface Identificacao extends Record<string, string> {
  cpfSelecionado: string;
  planoSelecionado: string;
}

let atual: Identificacao | undefined;

/**
 * Every request that `fazer` makes names this person, whoever is selected in the app. It ends when
 * `fazer` returns: what follows an `await` in there is asked for whoever is selected.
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
