import { Service, inject } from '@angular/core';

import { ArmazenamentoSeguroService } from './armazenamento-seguro-service';
import { aoEncerrarSessao } from './fim-de-sessao';
import { CriptoService, deBase64, paraBase64 } from './cripto-service';
import { sozinho } from './sozinho';

/** Values by name. Each stands in a list of one. */
type Valores = Record<string, [unknown]>;

/** The decrypted values, the encrypted text that they were read from, and its key. */
interface Aberto {
  valores: Valores;
  data: string | null;
  chave?: string;
}

/**
 * The namespace in the secure storage. It holds "key", and also "previous_key": if a write was interrupted,
 * only that one opens the data.
 */
const COFRE = 'local_storage';
const ESPERA_DA_OUTRA_ABA = 100;

/** Operations run one after the other: each builds on what the last one has written. */
let fila = Promise.resolve();

/**
 * Small values by name, encrypted together in local storage. Their key is in the secure storage and changes
 * with every write. Data that can't be decrypted any more counts as empty.
 */
@Service()
export class LocalStorageService {
  private readonly seguro = inject(ArmazenamentoSeguroService);
  private readonly cripto = inject(CriptoService);
  /** Changes with each session. Null from the first step of a log-out to its end. */
  private sessao: object | null = {};

  constructor() {
    aoEncerrarSessao(() => (this.sessao = {}));
    this.naVez(() => this.moverChaveAntiga()).catch(console.error);
  }

  getItem<T = string>(name: string): Promise<T | null> {
    return this.naVez(async () => ((await this.abrir()).valores[name]?.[0] ?? null) as T | null);
  }

  /**
   * Fails when the value could not be stored. The earlier values are then still there. `podeTrocar` is given the
   * stored value, which another tab may have changed: if it says no, that value stays.
   */
  setItem<T>(
    name: string,
    value: T,
    podeTrocar: (guardado?: T) => boolean = () => true,
  ): Promise<void> {
    return this.mudar((valores) => {
      if (!podeTrocar(valores[name]?.[0] as T | undefined)) return false;
      valores[name] = [value];
      return true;
    });
  }

  removeItem(name: string): Promise<void> {
    return this.mudar((valores) => name in valores && Reflect.deleteProperty(valores, name));
  }

  /**
   * The first step of a log-out: from now on nobody can read the stored values, even if the app crashes, and
   * nothing is written until the session has ended. The key goes first: changes to local storage may reach the
   * disk up to a minute later.
   */
  trancar(): Promise<void> {
    this.sessao = null;
    return this.naVez(async () => {
      await this.seguro.remove(COFRE, 'key');
      await this.seguro.remove(COFRE, 'previous_key');
      // This tells the browser's other tabs that the session has ended.
      localStorage.removeItem('data');
    });
  }

  private naVez<T>(operacao: () => Promise<T>): Promise<T> {
    const resultado = fila.then(() => sozinho(COFRE, operacao));
    fila = resultado.then(
      () => undefined,
      () => undefined,
    );
    return resultado;
  }

  /** `mudanca` says whether anything has to be written. */
  private mudar(mudanca: (valores: Valores) => boolean): Promise<void> {
    const { sessao } = this;
    return this.naVez(async () => {
      const { valores, data, chave } = await this.abrir();
      // A change that was asked for before a log-out must not be written after it.
      const aindaVale = () =>
        !!sessao && sessao === this.sessao && localStorage.getItem('data') === data;
      if (mudanca(valores) && aindaVale()) await this.gravar(valores, chave, aindaVale);
    });
  }

  private async abrir(): Promise<Aberto> {
    const aberto = await this.abrirCom('key');
    if (aberto) return aberto;
    // Another tab may have just written: its new key is here at once, but its data arrive a moment later.
    await new Promise((pronto) => setTimeout(pronto, ESPERA_DA_OUTRA_ABA));
    return (
      (await this.abrirCom('key')) ??
      (await this.abrirCom('previous_key')) ?? { valores: {}, data: localStorage.getItem('data') }
    );
  }

  /** Undefined when the key doesn't fit the data. */
  private async abrirCom(nome: 'key' | 'previous_key'): Promise<Aberto | undefined> {
    const iv = localStorage.getItem('init_vector');
    const data = localStorage.getItem('data');
    if (!iv || !data) return { valores: {}, data };
    const chave = await this.seguro.get(COFRE, nome);
    if (!chave) return undefined;
    try {
      const key = await this.cripto.importKey(deBase64(chave));
      const texto = await this.cripto.decrypt(data, key, deBase64(iv));
      return texto ? { valores: JSON.parse(texto) as Valores, data, chave } : undefined;
    } catch (error) {
      console.error('Dados armazenados ilegíveis:', error);
      return undefined;
    }
  }

  private async gravar(
    valores: Valores,
    chaveAnterior: string | undefined,
    aindaVale: () => boolean,
  ): Promise<void> {
    const key = await this.cripto.generateKey();
    const cifrado = await this.cripto.encrypt(JSON.stringify(valores), key);
    if (!cifrado) throw new Error('Não foi possível proteger os dados');

    if (chaveAnterior) await this.seguro.set(COFRE, 'previous_key', chaveAnterior);
    await this.seguro.set(COFRE, 'key', await this.cripto.exportKey(key));
    if (!aindaVale()) return;

    const ivAnterior = localStorage.getItem('init_vector');
    try {
      localStorage.setItem('init_vector', paraBase64(cifrado.iv));
      localStorage.setItem('data', cifrado.encryptedMessage);
    } catch (error) {
      // Storage is full: the old data are still there, and need their own initialisation vector.
      if (ivAnterior) localStorage.setItem('init_vector', ivAnterior);
      throw error;
    }
  }

  /** Earlier versions of the app kept the key in local storage, next to the data. */
  private async moverChaveAntiga(): Promise<void> {
    const chave = localStorage.getItem('key');
    if (chave === null) return;
    if (ehChave(chave)) await this.seguro.set(COFRE, 'key', chave);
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
