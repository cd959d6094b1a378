import { Service } from '@angular/core';
import { del, delMany, entries, get, keys, set } from 'idb-keyval';

import { criarBanco } from './banco';

/**
 * The key-value storage "__orbeldb" of the phone. Damaged, full or blocked storage counts as none: a
 * read gives null, a write false, and nothing here ever fails or keeps the app from starting.
 * Operations keep their order, so a write need not be waited for.
 */
@Service()
export class ArmazenamentoService {
  private readonly banco = criarBanco('__orbeldb');
  /** Ends when all that was to go is gone: it has to read the keys first, so everything else waits for it. */
  private removido: () => Promise<void> = () => Promise.resolve();

  get<T>(key: string): Promise<T | null> {
    return this.tentar<T | null>(null, () => this.ler(key));
  }

  /** As `get`, but fails without an answer: for whoever would write over what could not be read. */
  async exigir<T>(key: string): Promise<T | null> {
    await this.removido();
    return this.ler(key);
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

  /**
   * What is written after this call stays. What was to go is never read again: a removal that storage gave
   * no answer to is tried anew before anything else.
   */
  removeWhere(escolher: (key: string) => boolean): Promise<boolean> {
    const antes = this.removido;
    const remover = async () => {
      await antes();
      const todas = await keys<string>(this.banco);
      await delMany(todas.filter(escolher), this.banco);
    };
    let remocao: Promise<void> | undefined;
    this.removido = () => {
      remocao ??= remover().catch((error: unknown) => {
        remocao = undefined;
        throw error;
      });
      return remocao;
    };
    return this.tentar(false, () => Promise.resolve(true));
  }

  private async ler<T>(key: string): Promise<T | null> {
    return (await get<T>(key, this.banco)) ?? null;
  }

  private async tentar<T>(semArmazenamento: T, operacao: () => Promise<T>): Promise<T> {
    try {
      await this.removido();
      return await operacao();
    } catch (error) {
      console.warn('Armazenamento indisponível:', error);
      return semArmazenamento;
    }
  }
}
