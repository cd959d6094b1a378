import { Service, inject } from '@angular/core';

import { digitosCpf } from '#core/text/cpf';
import { ArmazenamentoSeguroService } from './armazenamento-seguro-service';
import { ArmazenamentoService } from './armazenamento-service';
import { comPrazo } from './com-prazo';
import { CriptoService, deBase64, paraBase64 } from './cripto-service';
import { sozinho } from './sozinho';

/** In the secure storage. */
const COFRE = 'armazenamento_do_membro';
/** Before the sign of the member whose it is. */
const MARCA = '#';

/** Operations follow one another, as in the storage beneath. */
let fila: Promise<unknown> = Promise.resolve();

/**
 * What the phone keeps for each of its members, also after a log-out: neither keys nor values tell
 * anybody else whose it is, or what. Like the storage beneath, it never fails.
 */
@Service()
export class ArmazenamentoDoMembro {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly cripto = inject(CriptoService);
  private readonly seguro = inject(ArmazenamentoSeguroService);

  private segredo?: Promise<CryptoKey>;
  /** What could not be read may still be there: nothing is written over it. */
  private readonly naoLidos = new Set<string>();

  get<T>(nome: string, cpf: string): Promise<T | null> {
    const entrada = nome + digitosCpf(cpf);
    return this.naVez(null, async () => {
      this.naoLidos.add(entrada);
      const valor = await this.ler<T>(nome, cpf);
      this.naoLidos.delete(entrada);
      return valor;
    });
  }

  /** Keeps the value as it is now, and says whether it did. */
  set(nome: string, cpf: string, valor: unknown): Promise<boolean> {
    const texto = JSON.stringify(valor);
    return this.naVez(false, async () => {
      if (this.naoLidos.has(nome + digitosCpf(cpf))) return false;
      return this.gravar(nome, cpf, texto);
    });
  }

  /** Forgets all that is kept of a member who does not come back. */
  esquecer(cpf: string): Promise<boolean> {
    return this.naVez(false, async () => {
      const sinal = await this.sinal(cpf);
      return this.armazenamento.removeWhere((chave) => chave.endsWith(sinal));
    });
  }

  /** Ends when everything asked for so far is done, or takes too long. */
  async emDia(): Promise<void> {
    await comPrazo(fila).catch(() => undefined);
  }

  /**
   * By what this phone knows a member without the CPF. Digits and "a" to "f" only: no word by which others choose
   * keys to remove is ever in it.
   */
  async sinal(cpf: string): Promise<string> {
    const bytes = [...(await this.derivar('sinal', cpf))];
    return MARCA + bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('');
  }

  private naVez<T>(semArmazenamento: T, operacao: () => Promise<T>): Promise<T> {
    const resultado = fila.then(operacao).catch((error: unknown) => {
      console.warn('Armazenamento do membro indisponível:', error);
      return semArmazenamento;
    });
    fila = resultado;
    return resultado;
  }

  private async ler<T>(nome: string, cpf: string): Promise<T | null> {
    const cifrado = await this.armazenamento.exigir<string>(nome + (await this.sinal(cpf)));
    if (!cifrado) return null;
    const [iv, dados] = cifrado.split(' ');
    const texto = await this.cripto.decrypt(dados, await this.chave(cpf), deBase64(iv));
    return texto === null ? null : (JSON.parse(texto) as T);
  }

  private async gravar(nome: string, cpf: string, texto: string): Promise<boolean> {
    const cifrado = await this.cripto.encrypt(texto, await this.chave(cpf));
    if (!cifrado) return false;
    const guardado = `${paraBase64(cifrado.iv)} ${cifrado.encryptedMessage}`;
    return this.armazenamento.set(nome + (await this.sinal(cpf)), guardado);
  }

  /** The phone's secret, made once. */
  private lerSegredo(): Promise<CryptoKey> {
    return sozinho(COFRE, async () => {
      let segredo = await this.seguro.get(COFRE, 'segredo');
      if (!segredo) {
        segredo = paraBase64(crypto.getRandomValues(new Uint8Array(32)));
        await this.seguro.set(COFRE, 'segredo', segredo);
      }
      const hmac = { name: 'HMAC', hash: 'SHA-256' };
      return crypto.subtle.importKey('raw', deBase64(segredo), hmac, false, ['sign']);
    });
  }

  private async chave(cpf: string): Promise<CryptoKey> {
    return this.cripto.importKey(await this.derivar('chave', cpf));
  }

  /** Without the phone's secret nobody can work out whose CPF it was. */
  private async derivar(uso: string, cpf: string): Promise<Uint8Array<ArrayBuffer>> {
    this.segredo ??= comPrazo(this.lerSegredo());
    this.segredo.catch(() => (this.segredo = undefined));
    const texto = new TextEncoder().encode(`${uso} ${digitosCpf(cpf)}`);
    return new Uint8Array(await crypto.subtle.sign('HMAC', await this.segredo, texto));
  }
}
