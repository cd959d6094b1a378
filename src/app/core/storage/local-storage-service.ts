import { Service, inject } from '@angular/core';

import { COFRE } from './cofre';
import { CriptoService, deBase64, paraBase64 } from './cripto-service';

/** Each name with its value, in a list of one. */
type Valores = Record<string, [unknown]>;

/**
 * Small values under a name, encrypted together in local storage. Their key lies in the secure storage
 * and changes with every write. What can't be read any more counts as nothing stored.
 */
@Service()
export class LocalStorageService {
  private readonly cofre = inject(COFRE);
  private readonly cripto = inject(CriptoService);
  /** Operations follow one another: each starts from what the one before has written. */
  private fila = this.moverChaveAntiga().catch((error: unknown) => console.error(error));

  getItem<T = string>(name: string): Promise<T | null> {
    return this.naVez(async () => ((await this.ler())[name]?.[0] ?? null) as T | null);
  }

  /** Fails when the value could not be kept; what was stored before is then still there. */
  setItem(name: string, value: unknown): Promise<void> {
    return this.mudar((valores) => {
      valores[name] = [value];
      return true;
    });
  }

  removeItem(name: string): Promise<void> {
    return this.mudar((valores) => name in valores && Reflect.deleteProperty(valores, name));
  }

  private naVez<T>(operacao: () => Promise<T>): Promise<T> {
    const resultado = this.fila.then(operacao);
    this.fila = resultado.then(
      () => undefined,
      () => undefined,
    );
    return resultado;
  }

  /** `mudanca` says whether there is anything to write. */
  private mudar(mudanca: (valores: Valores) => boolean): Promise<void> {
    return this.naVez(async () => {
      let gravado = false;
      while (!gravado) {
        const antes = localStorage.getItem('data');
        const valores = await this.ler();
        gravado = !mudanca(valores) || (await this.gravar(valores, antes));
      }
    });
  }

  private async ler(): Promise<Valores> {
    const iv = localStorage.getItem('init_vector');
    const data = localStorage.getItem('data');
    const chave = iv && data && (await this.cofre.get());
    if (!chave) return {};
    try {
      const key = await this.cripto.importKey(deBase64(chave));
      const texto = await this.cripto.decrypt(data, key, deBase64(iv));
      return texto ? (JSON.parse(texto) as Valores) : {};
    } catch (error) {
      console.error('Dados armazenados ilegíveis:', error);
      return {};
    }
  }

  /** False when local storage was cleared meanwhile: a log-out must not be undone by a late write. */
  private async gravar(valores: Valores, antes: string | null): Promise<boolean> {
    const key = await this.cripto.generateKey();
    const cifrado = await this.cripto.encrypt(JSON.stringify(valores), key);
    if (!cifrado) throw new Error('Não foi possível proteger os dados');

    const chaveAnterior = await this.cofre.get();
    await this.cofre.set(await this.cripto.exportKey(key));
    if (localStorage.getItem('data') !== antes) return false;

    const ivAnterior = localStorage.getItem('init_vector');
    try {
      localStorage.setItem('init_vector', paraBase64(cifrado.iv));
      localStorage.setItem('data', cifrado.encryptedMessage);
    } catch (error) {
      // Full: the old data needs its own key and vector.
      if (ivAnterior) localStorage.setItem('init_vector', ivAnterior);
      if (chaveAnterior) await this.cofre.set(chaveAnterior);
      throw error;
    }
    return true;
  }

  /** Earlier versions kept the key beside the data. */
  private async moverChaveAntiga(): Promise<void> {
    const chave = localStorage.getItem('key');
    if (chave === null) return;
    if (ehChave(chave)) await this.cofre.set(chave);
    localStorage.removeItem('key');
  }
}

function ehChave(texto: string): boolean {
  try {
    return deBase64(texto).length === 32;
  } catch {
    return false;
  }
}
