import type { Platform } from '@ionic/angular/platform';

import { PRIORIDADE_DO_VOLTAR } from '../navigation/botao-voltar-service';

/**
 * Lets the phone's back button close a window, not the page beneath it. One that a tap beside it
 * doesn't close stays open. Call it before the window is presented: its content may know better.
 */
export function fecharComVoltar(
  platform: Platform,
  janela: Pick<HTMLIonModalElement, 'dismiss' | 'onWillDismiss'>,
  podeFechar = true,
): void {
  const voltar = platform.backButton.subscribeWithPriority(
    PRIORIDADE_DO_VOLTAR + 1,
    () => void (podeFechar && janela.dismiss()),
  );
  void janela.onWillDismiss().then(() => voltar.unsubscribe());
}
