import { type UseStore, createStore, promisifyRequest } from 'idb-keyval';

import { SemResposta, comPrazo } from './com-prazo';

/**
 * One of the browser's databases, for the functions of `idb-keyval`. It works around two faults:
 *
 * - Safari keeps a page that the member has left, together with its open transactions, and those of the next
 *   page wait for them for ever. So each transaction is committed as soon as it holds its requests, and every
 *   operation has a time limit.
 * - iPhones cut the connection after a long time in the background. So an operation that fails is repeated
 *   once, with a new connection.
 */
export function criarBanco(nome: string): UseStore {
  let conexao = createStore(nome, 'valores');
  /**
   * Set after an operation that got no answer: a test whether the database answers again. All other operations
   * wait for it together. If it takes too long they fail at once, until the answer has come.
   */
  let volta: Promise<unknown> | undefined;

  function operar<T>(
    modo: IDBTransactionMode,
    usar: (valores: IDBObjectStore) => T | PromiseLike<T>,
  ): Promise<T> {
    return conexao(modo, (valores) => {
      const resultado = usar(valores);
      valores.transaction.commit();
      return resultado;
    });
  }

  function aguardarVolta(): void {
    const resposta = operar('readwrite', ({ transaction }) => promisifyRequest(transaction));
    const passou = () => (volta = undefined);
    resposta.then(passou, passou);
    volta = comPrazo(resposta);
    volta.catch(() => undefined);
  }

  return async (modo, usar) => {
    await volta;
    const usada = conexao;
    try {
      return await comPrazo(operar(modo, usar));
    } catch (erro) {
      if (conexao === usada) conexao = createStore(nome, 'valores');
      if (!(erro instanceof SemResposta)) return comPrazo(operar(modo, usar));
      if (!volta) aguardarVolta();
      throw erro;
    }
  };
}
