import { inject } from '@angular/core';

import { ehDispositivo } from '#core/config/plataforma';
import { AuthService } from '#core/session/auth-service';
import { Store } from '#core/state/store';
import { ArmazenamentoDoMembro } from '#core/storage/armazenamento-do-membro';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';

/**
 * A store whose whole state is kept on the phone for each member. What was kept is read when the member is
 * known; from then on memory leads, storage follows. The browser's tabs share the storage: one that comes into
 * view again takes what another has left there.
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
  private gravacao: Promise<unknown> = Promise.resolve();

  constructor(inicial: T) {
    super(inicial);
    inject(AuthService).currentUser.subscribe((atual) => {
      if (!atual?.token) return;
      // A push after the log-out may have brought back what the last member had.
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

  /** The name under which it is kept. */
  protected abstract prefixo(): string;

  /**
   * What ends with the session needs no protection from the next member, and is read sooner. It is each tab's own.
   */
  protected sobrevive(): boolean {
    return true;
  }

  /** Ends when what was kept for the member is part of the state: wait for it before changing that. */
  restaurar(): Promise<void> {
    if (!this.cpf) return Promise.resolve();
    this.restauracao ??= this.lerGuardado(this.cpf);
    return this.restauracao;
  }

  /** Ends when what has changed so far is written down. */
  async emDia(): Promise<void> {
    await this.restauracao;
    await this.gravacao;
  }

  /** Never before what is kept has been read: it would be lost. */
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

  /** For stores whose state holds something that can't be kept. */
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
    // Whoever comes back at once finds what is still being written.
    await this.emDia();
    const salvo = await this.ler(cpf);
    // The session may have ended meanwhile.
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

/** What should be a list and is none would stop every page that shows it. */
function semListasQuebradas<T extends object>(salvo: T, inicial: T): Partial<T> {
  const boas = Object.entries(salvo).filter(
    ([nome, valor]) => Array.isArray(valor) || !Array.isArray(inicial[nome as keyof T]),
  );
  return Object.fromEntries(boas) as Partial<T>;
}
