import { Injector, inject } from '@angular/core';

import type { AbrirEspecial } from '#core/cms/secoes-especiais';

/** Loads the code for these sections only when the member opens the first one that may need it. */
export function abrirEspecial(): AbrirEspecial {
  const injector = inject(Injector);
  return async (secao) => {
    if (secao.linkExterno && !/omni|previdenciaseguros|acao=/i.test(secao.linkExterno)) {
      return undefined;
    }
    const { SecoesEspeciaisService } = await import('./secoes-especiais-service');
    return injector.get(SecoesEspeciaisService).abrir(secao);
  };
}
