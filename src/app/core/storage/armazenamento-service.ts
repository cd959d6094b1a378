import { Service } from '@angular/core';
import { del, delMany, entries, get, keys, set } from 'idb-keyval';

import { criarBanco } from './banco';

/**
 * The key-value storage "__orbeldb" of the phone. Damaged, full or blocked storage never stops the app: a read
 * then gives null and a write false. Operations keep their order, so there is no need to wait for a write. Only
 * `exigir` may fail.
 */
@Service()
export class ArmazenamentoService {
  private readonly banco = criarBanco('__orbeldb');
  /**
   * Ends when all removals are done. A removal first has to read the keys, so every other operation waits for
   * it.
   */
  private removido: () => Promise<void> = () => Promise.resolve();

  get<T>(key: string): Promise<T | null> {
    return this.tentar<T | null>(null, () => this.ler(key));
  }

  /**
   * Like `get`, but fails when storage doesn't answer. For callers that would otherwise write over a value that
   * they could not read.
   */
  async exigir<T>(key: string): Promise<T | null> {
    await this.removido();
    return this.ler(key);
  }

  /** Stores the value as it is at the time of the call, and says whether that worked. */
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
   * Removes the entries whose key `escolher` accepts. Entries that are written after this call stay. The
   * removed ones are never read again: if storage doesn't answer, the removal is repeated before any other
   * operation.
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
