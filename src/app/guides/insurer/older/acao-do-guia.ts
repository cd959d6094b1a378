import { inject } from '@angular/core';

import { deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { MensagensGuiaDezeviz } from './services/mensagens-guia-dezeviz';

/** What a button does: once at a time, and with a window when it fails. */
export function acaoDoGuia(passos: () => Promise<unknown>) {
  const mensagens = inject(MensagensGuiaDezeviz);
  return umaVez(() =>
    passos().catch((erro: unknown) => {
      deixarPassar(erro);
      return mensagens.exibirFalha(erro);
    }),
  );
}
