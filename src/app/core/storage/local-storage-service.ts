import { Service, inject } from '@angular/core';

import { ArmazenamentoSeguroService } from './armazenamento-seguro-service';
import { aoEncerrarSessao } from './fim-de-sessao';
import { CriptoService, deBase64, paraBase64 } from './cripto-service';
import { sozinho } from './sozinho';

/** Each name with its value, in a list of one. */
type Valores = Record<string, [unknown]>;

/** What was found, and the key that opened it. */
interface Aberto {
  valores: Valores;
  data: string | null;
  chave?: string;
}

/** In the secure storage: "key", and "previous_key" for data that a cut-off write left behind. */
const COFRE = 'local_storage';
const ESPERA_DA_OUTRA_ABA = 100;

/** Operations follow one another: each starts from what the one before has written. */
let fila = Promise.resolve();

/**
 * Small values under a name, encrypted together in local storage. Their key lies in the secure storage
 * and changes with every write. What can't be read any more counts as nothing stored.
 */
@Service()
export class LocalStorageService {
  private readonly seguro = inject(ArmazenamentoSeguroService);
  private readonly cripto = inject(CriptoService);
  /** None from the first step of a log-out to its end. */
  private sessao: object | null = {};

  constructor() {
    aoEncerrarSessao(() => (this.sessao = {}));
    this.naVez(() => this.moverChaveAntiga()).catch(console.error);
  }

  getItem<T = string>(name: string): Promise<T | null> {
    return this.naVez(async () => ((await this.abrir()).valores[name]?.[0] ?? null) as T | null);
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

  /**
   * For whoever leaves: nobody can read any more what is stored, whatever becomes of the app, and until the
   * session has ended nothing is added. The key goes at once; local storage reaches the disk up to a minute later.
   */
  trancar(): Promise<void> {
    this.sessao = null;
    return this.naVez(async () => {
      await this.seguro.remove(COFRE, 'key');
      await this.seguro.remove(COFRE, 'previous_key');
      // By this the browser's other tabs hear of it.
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

  /** `mudanca` says whether there is anything to write. */
  private mudar(mudanca: (valores: Valores) => boolean): Promise<void> {
    const { sessao } = this;
    return this.naVez(async () => {
      const { valores, data, chave } = await this.abrir();
      // What was asked for before a log-out must not come back after it.
      const aindaVale = () =>
        !!sessao && sessao === this.sessao && localStorage.getItem('data') === data;
      if (mudanca(valores) && aindaVale()) await this.gravar(valores, chave, aindaVale);
    });
  }

  private async abrir(): Promise<Aberto> {
    const aberto = await this.abrirCom('key');
    if (aberto) return aberto;
    // What another tab has written arrives here a moment after its key.
    await new Promise((pronto) => setTimeout(pronto, ESPERA_DA_OUTRA_ABA));
    return (
      (await this.abrirCom('key')) ??
      (await this.abrirCom('previous_key')) ?? { valores: {}, data: localStorage.getItem('data') }
    );
  }

  /** Nothing when the key doesn't fit. */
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
      // Full: the old data is still there, and needs its own vector.
      if (ivAnterior) localStorage.setItem('init_vector', ivAnterior);
      throw error;
    }
  }

  /** Earlier versions kept the key beside the data. */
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
