import type { Platform } from '@ionic/angular/platform';

import { PRIORIDADE_DO_VOLTAR } from '../navigation/botao-voltar-service';

/**
 * Lets the phone's back button close a window, not the page beneath it. A browser's button takes the
 * page away, and the window with it. One that has to be answered stays open. Call it before the window is
 * presented: its content may know better.
 */
export function fecharComVoltar(
  platform: Platform,
  janela: Pick<HTMLIonModalElement, 'dismiss' | 'onWillDismiss'>,
  podeFechar = true,
): void {
  const fechar = () => void (podeFechar && janela.dismiss());
  const voltar = platform.backButton.subscribeWithPriority(PRIORIDADE_DO_VOLTAR + 1, fechar);
  window.addEventListener('popstate', fechar);
  void janela.onWillDismiss().then(() => {
    voltar.unsubscribe();
    window.removeEventListener('popstate', fechar);
  });
}
