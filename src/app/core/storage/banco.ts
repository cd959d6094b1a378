import { type UseStore, createStore, promisifyRequest } from 'idb-keyval';

import { SemResposta, comPrazo } from './com-prazo';

/**
 * One of the browser's databases, for the functions of `idb-keyval`. Safari keeps a page that was left
 * together with its open transactions, behind which those of the next page wait for ever: so each is
 * committed as soon as it holds its requests, and none is waited for without end. iPhones cut a
 * connection off when the app was long in the background: what fails is tried once more by a new one.
 */
export function criarBanco(nome: string): UseStore {
  let conexao = createStore(nome, 'valores');
  /** After an operation without an answer the others wait together, and then no more, until one comes. */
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
