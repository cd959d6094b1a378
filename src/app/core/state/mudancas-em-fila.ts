import { inject, signal } from '@angular/core';

import { FimDeSessao } from '#core/storage/fim-de-sessao';

/**
 * For settings that are saved as soon as the member changes them. Each change is shown at once, and disappears
 * again if the back end refuses it. Changes are saved one after the other. Those that still wait when the session
 * ends are dropped.
 *
 *     protected readonly atual = computed(() => this.mudancas.sobre(this.registro.value()));
 *     this.mudancas.salvar({ exibeFoto }, () => this.gravar({ exibeFoto }));
 */
export class MudancasEmFila<T extends object> {
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly pendentes = signal<readonly T[]>([]);
  private ultima: Promise<unknown> = Promise.resolve();

  /** The record with all changes that are still being saved. */
  sobre<R extends T>(registro: R): R {
    return Object.assign({}, registro, ...this.pendentes()) as R;
  }

  async salvar<R>(mudanca: T, gravar: () => Promise<R>): Promise<R> {
    this.pendentes.update((antes) => [...antes, mudanca]);
    const salva = this.fimDeSessao.nestaSessao(this.ultima).then(gravar);
    this.ultima = salva.catch(() => undefined);
    try {
      return await salva;
    } finally {
      this.pendentes.update((antes) => antes.filter((outra) => outra !== mudanca));
    }
  }
}
