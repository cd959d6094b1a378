import { Service, inject } from '@angular/core';

import { digitosCpf } from '#core/text/cpf';
import { ArmazenamentoSeguroService } from './armazenamento-seguro-service';
import { ArmazenamentoService } from './armazenamento-service';
import { comPrazo } from './com-prazo';
import { CriptoService, deBase64, paraBase64 } from './cripto-service';
import { sozinho } from './sozinho';

/** The namespace in the secure storage. */
const COFRE = 'armazenamento_do_membro';
/** Separates a value's name from the sign that stands for the member's CPF. */
const MARCA = '#';

/** Operations run one after the other, as in `ArmazenamentoService`. */
let fila: Promise<unknown> = Promise.resolve();

/**
 * Values that the phone keeps for each of its members, also after a log-out. They are encrypted, and neither
 * their keys nor their content show whose they are. Like `ArmazenamentoService`, it never fails.
 */
@Service()
export class ArmazenamentoDoMembro {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly cripto = inject(CriptoService);
  private readonly seguro = inject(ArmazenamentoSeguroService);

  private segredo?: Promise<CryptoKey>;
  /** Entries that could not be read. They may still be there, so nothing is written over them. */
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

  /** Stores the value as it is at the time of the call, and says whether that worked. */
  set(nome: string, cpf: string, valor: unknown): Promise<boolean> {
    const texto = JSON.stringify(valor);
    return this.naVez(false, async () => {
      if (this.naoLidos.has(nome + digitosCpf(cpf))) return false;
      return this.gravar(nome, cpf, texto);
    });
  }

  /** Removes everything that is kept of a member who doesn't come back. */
  esquecer(cpf: string): Promise<boolean> {
    return this.naVez(false, async () => {
      const sinal = await this.sinal(cpf);
      return this.armazenamento.removeWhere((chave) => chave.endsWith(sinal));
    });
  }

  /** Ends when all operations that were asked for so far are done, or take too long. */
  async emDia(): Promise<void> {
    await comPrazo(fila).catch(() => undefined);
  }

  /**
   * Stands for the member's CPF in the keys. It consists of "#", digits and the letters "a" to "f": so it never
   * contains one of the words by which other code chooses the keys to remove or keep.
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

  /**
   * The phone's secret, which is made at the first use. Only making it needs the lock: tabs that open together
   * would wait for each other.
   */
  private async lerSegredo(): Promise<CryptoKey> {
    const ler = () => this.seguro.get(COFRE, 'segredo');
    const segredo =
      (await ler()) ||
      (await sozinho(COFRE, async () => {
        const deOutraAba = await ler();
        if (deOutraAba) return deOutraAba;
        const novo = paraBase64(crypto.getRandomValues(new Uint8Array(32)));
        await this.seguro.set(COFRE, 'segredo', novo);
        return novo;
      }));
    const hmac = { name: 'HMAC', hash: 'SHA-256' };
    return crypto.subtle.importKey('raw', deBase64(segredo), hmac, false, ['sign']);
  }

  private async chave(cpf: string): Promise<CryptoKey> {
    return this.cripto.importKey(await this.derivar('chave', cpf));
  }

  /**
   * Derives keys and signs from the CPF and the phone's secret. Without that secret nobody can find the CPF
   * again.
   */
  private async derivar(uso: string, cpf: string): Promise<Uint8Array<ArrayBuffer>> {
    this.segredo ??= comPrazo(this.lerSegredo());
    this.segredo.catch(() => (this.segredo = undefined));
    const texto = new TextEncoder().encode(`${uso} ${digitosCpf(cpf)}`);
    return new Uint8Array(await crypto.subtle.sign('HMAC', await this.segredo, texto));
  }
}
