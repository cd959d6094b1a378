import type { Platform } from '@ionic/angular/platform';

import { aResponder } from './janelas';
import { PRIORIDADE_DA_JANELA } from './prioridades-do-voltar';

/**
 * Lets the back buttons of phone and browser close the window, not the page below. With `podeFechar` false, it
 * stays open until the member has answered. Call this before the window is presented: its content may then add
 * a handler of its own, which comes first.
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
