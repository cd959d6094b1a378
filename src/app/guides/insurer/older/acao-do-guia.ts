import { inject } from '@angular/core';

import { umaVez } from '#core/state/uma-vez';
import { MensagensGuiaDezeviz } from './services/mensagens-guia-dezeviz';

/** What a button does: once at a time, and with a window when it fails. */
export function acaoDoGuia(passos: () => Promise<unknown>) {
  const mensagens = inject(MensagensGuiaDezeviz);
  return umaVez(() => passos().catch((erro: unknown) => mensagens.exibirFalha(erro)));
}
