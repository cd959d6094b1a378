import { DestroyRef, inject, signal } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { aoChegar } from '../campos';
import { type Rascunho, RascunhoService } from './rascunho-service';

/** Keeps what a page holds of its request, and offers what is left of one that was cut off. */
export class RascunhoDoPedido {
  private readonly destroyRef = inject(DestroyRef);
  private readonly modalService = inject(ModalService);
  private readonly service = inject(RascunhoService);
  /** False until the member has said what becomes of the draft there was. */
  private readonly gravando = signal(false);
  /** What was taken up again is the member's own work, though nothing was typed since. */
  readonly retomado = signal(false);

  /** What was filled in from an earlier request, and not touched, is no draft. */
  constructor(form: AbstractControl, atual: () => Rascunho | undefined) {
    const fimDeSessao = inject(FimDeSessao);
    const sessao = fimDeSessao.encerradas;
    aoChegar(
      () => this.gravando() && (this.retomado() || acompanhar(form).dirty) && atual(),
      (rascunho) => {
        // The end of a session also changes the form, which is still open then.
        if (sessao === fimDeSessao.encerradas) this.service.gravar(rascunho);
      },
    );
  }

  /** The draft with which the member wants to go on. */
  async oferecer(): Promise<Rascunho | undefined> {
    const rascunho = await this.service.ler();
    if (!rascunho || this.destroyRef.destroyed) return undefined;
    if (await this.querContinuar()) {
      this.retomado.set(true);
      return rascunho;
    }
    await this.service.apagar();
    return undefined;
  }

  acompanhar(): void {
    this.gravando.set(true);
  }

  /** Deletes this page's draft, but not an older one that is still on offer. */
  apagar(): void {
    if (!this.gravando()) return;
    this.gravando.set(false);
    void this.service.apagar();
  }

  /** Only the button for it gives a draft up. */
  private async querContinuar(): Promise<boolean> {
    return !(await perguntar(this.modalService, {
      imagerUrl: 'assets/img/produtos/documento-alert-large.svg',
      title: 'Solicitação de Reembolso em Andamento',
      description:
        'Você possui uma solicitação de reembolso incompleta, gostaria de continuar com o preenchimento das informações?',
      nao: { label: 'Sim, quero continuar', fill: 'solid' },
      sim: { label: 'Criar nova solicitação de Reembolso', fill: 'outline' },
    }));
  }
}
