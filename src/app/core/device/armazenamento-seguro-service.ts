import { Service } from '@angular/core';
import { type UseStore, createStore, del, get, set } from 'idb-keyval';

import { comPrazo } from '../storage/com-prazo';
import { ehDispositivo } from './plataforma';
import { executar } from './plugin';

const plugin = () => import('@capgo/capacitor-native-biometric');

/**
 * The phone's secure storage: small texts under a namespace, which outlive a log-out. In a browser
 * they lie in a database of their own, so that clearing the others leaves them.
 */
@Service()
export class ArmazenamentoSeguroService {
  private readonly banco = createStore('__orbelseguro', 'valores');
  private readonly noNavegador: UseStore = (modo, usar) => comPrazo(this.banco(modo, usar));

  get(namespace: string, name: string): Promise<string | null> {
    const key = chave(namespace, name);
    return executar(async () => {
      if (!ehDispositivo()) return (await get<string>(key, this.noNavegador)) ?? null;
      const { NativeBiometric } = await plugin();
      const { isSaved } = await NativeBiometric.isDataSaved({ key });
      return isSaved ? (await NativeBiometric.getData({ key })).value : null;
    });
  }

  set(namespace: string, name: string, value: string): Promise<void> {
    const key = chave(namespace, name);
    return executar(async () =>
      ehDispositivo()
        ? (await plugin()).NativeBiometric.setData({ key, value })
        : set(key, value, this.noNavegador),
    );
  }

  remove(namespace: string, name: string): Promise<void> {
    const key = chave(namespace, name);
    return executar(async () =>
      ehDispositivo()
        ? (await plugin()).NativeBiometric.deleteData({ key })
        : del(key, this.noNavegador),
    );
  }
}

function chave(namespace: string, name: string): string {
  return `${namespace}/${name}`;
}
