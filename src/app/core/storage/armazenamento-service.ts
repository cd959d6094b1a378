import { Service } from '@angular/core';
import { createStore, del, entries, get, keys, promisifyRequest, set } from 'idb-keyval';

import { comPrazo } from './com-prazo';

/**
 * The key-value storage "__orbeldb" of the phone. Damaged, full or blocked storage counts as none: a
 * read gives null, a write false, and nothing here ever fails or keeps the app from starting.
 * Operations keep their order, so a write need not be waited for.
 */
@Service()
export class ArmazenamentoService {
  private readonly banco = createStore('__orbeldb', 'valores');
  private abertura?: Promise<unknown>;

  get<T>(key: string): Promise<T | null> {
    return this.tentar<T | null>(null, async () => (await get<T>(key, this.banco)) ?? null);
  }

  /** Keeps the value as it is now, whatever the caller does to it later, and says whether it did. */
  async set(key: string, value: unknown): Promise<boolean> {
    try {
      value = structuredClone(value);
    } catch (error) {
      console.warn('Não pode ser armazenado:', error);
      return false;
    }
    return this.tentar(false, () => set(key, value, this.banco).then(() => true));
  }

  remove(key: string): Promise<boolean> {
    return this.tentar(false, () => del(key, this.banco).then(() => true));
  }

  keys(): Promise<string[]> {
    return this.tentar<string[]>([], () => keys<string>(this.banco));
  }

  entries(): Promise<[key: string, value: unknown][]> {
    return this.tentar<[string, unknown][]>([], () => entries<string, unknown>(this.banco));
  }

  /** Removes every entry, but for those whose key contains one of the given words. */
  clear(manter: readonly string[] = []): Promise<boolean> {
    return this.removeWhere((key) => !manter.some((palavra) => key.includes(palavra)));
  }

  /** In one transaction: what is written after this call stays. */
  removeWhere(escolher: (key: string) => boolean): Promise<boolean> {
    return this.tentar(false, () =>
      this.banco('readwrite', (valores) => {
        const chaves = valores.getAllKeys();
        chaves.onsuccess = () => {
          for (const chave of chaves.result) if (escolher(String(chave))) valores.delete(chave);
        };
        return promisifyRequest(valores.transaction).then(() => true);
      }),
    );
  }

  private async tentar<T>(semArmazenamento: T, operacao: () => Promise<T>): Promise<T> {
    try {
      await (this.abertura ??= this.abrir());
      return await operacao();
    } catch (error) {
      console.warn('Armazenamento indisponível:', error);
      return semArmazenamento;
    }
  }

  private abrir(): Promise<unknown> {
    const aberto = this.banco('readonly', () => true);
    const abertura = comPrazo(aberto);
    // A slow database may open after all. After a failure the next operation tries again.
    abertura.catch(() =>
      aberto.then(
        () => (this.abertura = aberto),
        () => (this.abertura = undefined),
      ),
    );
    return abertura;
  }
}
