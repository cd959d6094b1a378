import { inject } from '@angular/core';

import { AuthService } from '#core/session/auth-service';
import { Store } from '#core/state/store';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { sozinho } from '#core/storage/sozinho';

/**
 * A store whose whole state is kept on the phone for each member. What was kept is read once, when the
 * member is known; from then on memory leads, storage follows. The browser's tabs share the storage:
 * each writes only what has changed in it, over what the others have left there.
 */
export abstract class StoreDoMembro<T extends object> extends Store<T> {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly doMembro = inject(ArmazenamentoDoMembro);
  /** Whoever leaves still owns what is written, until somebody else logs in. */
  protected cpf?: string;
  private restauracao?: Promise<void>;
  /** Changes when the session ends: what was asked before is then too late. */
  protected sessao = {};
  /** Something is kept for this member. */
  protected temSalvo = false;
  /** What this tab has last read or written. */
  private conhecido: T;
  /** Whoever comes back at once finds what is still being written. */
  private gravacao: Promise<void> = Promise.resolve();

  constructor(inicial: T) {
    super(inicial);
    this.conhecido = inicial;
    inject(AuthService).currentUser.subscribe((atual) => {
      if (!atual?.token) return;
      // A push after the log-out may have brought back what the last member had.
      if (this.cpf && atual.usuario.cpf !== this.cpf) this.recomecar();
      this.cpf = atual.usuario.cpf;
      void this.restaurar();
    });
  }

  /** Lays what has changed here since `antes` over what is kept now. */
  protected abstract juntar(antes: T, agora: T, salvo: T): T;

  /** The name under which it is kept. */
  protected abstract prefixo(): string;

  /** What ends with the session needs no protection from the next member, and is read sooner. */
  protected sobrevive(): boolean {
    return true;
  }

  /** Ends when what was kept for the member is part of the state: wait for it before changing that. */
  restaurar(): Promise<void> {
    if (!this.cpf) return Promise.resolve();
    if (!this.restauracao) {
      const { cpf } = this;
      const leitura = this.gravacao
        .then(() => this.ler(cpf))
        .then((salvo) => {
          // The session may have ended meanwhile.
          if (!salvo || this.restauracao !== leitura) return;
          this.temSalvo = true;
          this.setState(semListasQuebradas(salvo, this.getSnapshot()));
          this.conhecido = this.getSnapshot();
        });
      this.restauracao = leitura;
    }
    return this.restauracao;
  }

  /** Ends when what has changed so far is written down. */
  async emDia(): Promise<void> {
    await this.restauracao;
    await this.gravacao;
  }

  /**
   * Never before what is kept has been read: it would be lost. `porCima` is for what the member has
   * just decided, whatever another tab has left.
   */
  protected gravar(porCima = false): void {
    const { cpf, sessao } = this;
    if (!cpf) return;
    this.temSalvo = true;
    this.restauracao ??= Promise.resolve();
    void this.restauracao.then(() => {
      if (sessao !== this.sessao) return;
      if (porCima) {
        this.conhecido = this.getSnapshot();
        void this.guardar(cpf, this.paraGravar(this.conhecido));
      } else {
        const { conhecido, sessao } = this;
        const agora = this.getSnapshot();
        this.gravacao = sozinho(this.prefixo(), () =>
          this.gravarMudancas(cpf, sessao, [conhecido, agora]),
        ).catch(console.error);
      }
    });
  }

  /** What outlives the session is the same in every tab; the rest is each tab's own. */
  private async gravarMudancas(cpf: string, sessao: object, doFim: [T, T]): Promise<void> {
    const salvo = await this.ler(cpf);
    const terminou = sessao !== this.sessao;
    if (terminou && !this.sobrevive()) return;

    const [antes, agora] = terminou ? doFim : [this.conhecido, this.getSnapshot()];
    const junto = salvo
      ? this.juntar(antes, agora, { ...agora, ...semListasQuebradas(salvo, agora) })
      : agora;
    if (!terminou) {
      if (this.sobrevive() && JSON.stringify(junto) !== JSON.stringify(agora)) this.setState(junto);
      this.conhecido = this.getSnapshot();
    }
    await this.guardar(cpf, this.paraGravar(junto));
  }

  /** For stores whose state holds something that can't be kept. */
  protected paraGravar(estado: T): T {
    return estado;
  }

  protected override reiniciar(inicial: T): void {
    this.sessao = {};
    this.restauracao = undefined;
    this.temSalvo = false;
    this.conhecido = inicial;
    super.reiniciar(inicial);
  }

  private ler(cpf: string): Promise<T | null> {
    return this.sobrevive()
      ? this.doMembro.get(this.prefixo(), cpf)
      : this.armazenamento.get(this.prefixo() + cpf);
  }

  private guardar(cpf: string, estado: T): Promise<boolean> {
    return this.sobrevive()
      ? this.doMembro.set(this.prefixo(), cpf, estado)
      : this.armazenamento.set(this.prefixo() + cpf, estado);
  }
}

/** One list of several tabs: what was added, changed and removed here, over what is kept now. */
export function juntarListas<T>(
  antes: readonly T[],
  agora: readonly T[],
  salva: readonly T[],
  chaveDe: (item: T) => unknown,
): T[] {
  const porChave = (lista: readonly T[]) => new Map(lista.map((item) => [chaveDe(item), item]));
  const [antigos, novos, salvos] = [antes, agora, salva].map(porChave);
  const ficam = agora.flatMap((item) => {
    const chave = chaveDe(item);
    const antigo = antigos.get(chave);
    if (!antigo) return [item];
    // Another tab has removed it, or changed it while this one did not.
    const salvo = salvos.get(chave);
    if (!salvo) return [];
    return [JSON.stringify(antigo) === JSON.stringify(item) ? salvo : item];
  });
  const deOutras = salva.filter((item) => {
    const chave = chaveDe(item);
    return !antigos.has(chave) && !novos.has(chave);
  });
  return [...ficam, ...deOutras];
}

/** What should be a list and is none would stop every page that shows it. */
function semListasQuebradas<T extends object>(salvo: T, inicial: T): Partial<T> {
  const boas = Object.entries(salvo).filter(
    ([nome, valor]) => Array.isArray(valor) || !Array.isArray(inicial[nome as keyof T]),
  );
  return Object.fromEntries(boas) as Partial<T>;
}
