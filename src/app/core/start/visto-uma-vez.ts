import { inject } from '@angular/core';

import { ArmazenamentoService } from '#core/storage/armazenamento-service';

/** Remembers on this phone that the member has seen something that is only shown once. */
export abstract class VistoUmaVez {
  private readonly armazenamento = inject(ArmazenamentoService);
  protected abstract readonly chave: string;

  jaAcessou(): Promise<'jaAcessou' | null> {
    return this.armazenamento.get(this.chave);
  }

  async acessou(): Promise<void> {
    await this.armazenamento.set(this.chave, 'jaAcessou');
  }
}
