import { Service } from '@angular/core';

import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';

/** The wellness token, in memory only. Apart from the gateway, since every request asks for it. */
@Service()
export class TokenGuardado {
  atual: { token: string } | null = null;

  constructor() {
    aoEncerrarSessao(() => (this.atual = null));
  }
}
