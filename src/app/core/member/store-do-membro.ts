import { inject } from '@angular/core';

import { ehDispositivo } from '#core/config/plataforma';
import { AuthService } from '#core/session/auth-service';
import { Store } from '#core/state/store';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';

/**
 * A store whose whole state is kept on the phone for each member. The stored state is read as soon as the
 * member is known. From then on the state in memory counts, and every change of it is written to the phone. The
 * browser's tabs share the storage: a tab that comes into view again takes over what another one has stored.
 */
export abstract class StoreDoMembro<T extends object> extends Store<T> {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly doMembro = inject(ArmazenamentoDoMembro);
  /** The member to whom the stored state belongs. After a log-out this stays, until another member logs in. */
  protected cpf?: string;
  private restauracao?: Promise<void>;
  /** Another object in each session. If it has changed, an answer comes too late. */
  protected sessao = {};
  /** Whether a state is stored for this member. */
  protected temSalvo = false;
  private gravacao = Promise.resolve(true);

  constructor(inicial: T) {
    super(inicial);
    inject(AuthService).currentUser.subscribe((atual) => {
      if (!atual?.token) return;
      // After the log-out, a push message may have loaded the last member's state again.
      if (this.cpf && atual.usuario.cpf !== this.cpf) this.recomecar();
      this.cpf = atual.usuario.cpf;
      void this.restaurar();
    });
    if (ehDispositivo() || !this.sobrevive()) return;
    document.addEventListener('visibilitychange', () => {
      const { cpf, restauracao } = this;
      if (cpf && restauracao && !document.hidden) this.restauracao = this.lerGuardado(cpf);
    });
  }

  /** The name under which the state is stored. */
  protected abstract prefixo(): string;

  /**
   * Whether the stored state outlives the session. If not, it isn't encrypted for the member, so it is read
   * sooner, and the browser's tabs don't take it over from each other.
   */
  protected sobrevive(): boolean {
    return true;
  }

  /** Ends when the stored state has been read into memory. Wait for it before you change the state. */
  restaurar(): Promise<void> {
    if (!this.cpf) return Promise.resolve();
    this.restauracao ??= this.lerGuardado(this.cpf);
    return this.restauracao;
  }

  /** Ends when all changes so far have been written, and says whether the last one is stored. */
  async emDia(): Promise<boolean> {
    await this.restauracao;
    return this.gravacao;
  }

  /**
   * Stores the state, but never before the stored one has been read into memory: its contents would be lost.
   */
  protected gravar(): void {
    const { cpf, sessao } = this;
    if (!cpf) return;
    this.temSalvo = true;
    this.restauracao ??= Promise.resolve();
    void this.restauracao.then(() => {
      if (sessao !== this.sessao) return;
      this.gravacao = this.guardar(cpf, this.paraGravar(this.getSnapshot()));
    });
  }

  /** Override this if the state holds something that can't be stored. */
  protected paraGravar(estado: T): T {
    return estado;
  }

  protected override reiniciar(inicial: T): void {
    this.sessao = {};
    this.restauracao = undefined;
    this.temSalvo = false;
    super.reiniciar(inicial);
  }

  private async lerGuardado(cpf: string): Promise<void> {
    const { sessao } = this;
    // Wait for changes that are still being written: the member may log in again right after a log-out.
    await this.emDia();
    const salvo = await this.ler(cpf);
    // The session may have ended while the state was being read.
    if (!salvo || sessao !== this.sessao) return;
    this.temSalvo = true;
    this.setState(semListasQuebradas(salvo, this.getSnapshot()));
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

/** Leaves out a stored value that should be a list and isn't: it would stop every page that shows it. */
function semListasQuebradas<T extends object>(salvo: T, inicial: T): Partial<T> {
  const boas = Object.entries(salvo).filter(
    ([nome, valor]) => Array.isArray(valor) || !Array.isArray(inicial[nome as keyof T]),
  );
  return Object.fromEntries(boas) as Partial<T>;
}
