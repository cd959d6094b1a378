import type { Platform } from '@ionic/angular/platform';

import { aResponder } from './janelas';
import { PRIORIDADE_DA_JANELA } from './prioridades-do-voltar';

/**
 * Lets the phone's and the browser's back button close a window, not the page beneath it. One that has to
 * be answered stays open. Call it before the window is presented: its content may know better.
 */
export function fecharComVoltar(
  platform: Platform,
  janela: Pick<HTMLIonModalElement, 'dismiss' | 'onWillDismiss'>,
  podeFechar = true,
): void {
  if (!podeFechar) aResponder.add(janela);
  const fechar = () => void (podeFechar && janela.dismiss());
  const voltar = platform.backButton.subscribeWithPriority(PRIORIDADE_DA_JANELA, fechar);
  void janela.onWillDismiss().then(() => voltar.unsubscribe());
}
