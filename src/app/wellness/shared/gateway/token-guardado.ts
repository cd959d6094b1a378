import { Service } from '@angular/core';

import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';

/**
 * The wellness token, in memory only. It has a class of its own because every request asks for it: the rest of
 * the gateway then loads only with the wellness area.
 */
@Service()
export class TokenGuardado {
  atual: { token: string } | null = null;

  constructor() {
    aoEncerrarSessao(() => (this.atual = null));
  }
}
