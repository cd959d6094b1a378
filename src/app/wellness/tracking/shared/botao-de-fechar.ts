import { inject } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { AuthService } from '#core/session/auth-service';
import type { HeaderAction } from '#ui/display/headers/header-action';

const PELO_CABECALHO = 'cabecalho';

/**
 * For a window with a form. The phone's back button, or a tap beside the window, presses the close button of
 * the header: that asks the member before typed text is lost, and while something is being sent. Call it in a
 * constructor.
 */
export function botaoDeFechar(): HeaderAction {
  const authService = inject(AuthService);
  const janela = inject(IonModalToken);
  janela.canDismiss = async (resultado?: unknown, papel?: string) => {
    const semSessao = !authService.currentUserValue?.token;
    if (resultado || papel === PELO_CABECALHO || semSessao) return true;
    janela.querySelector<HTMLElement>('.voltar')?.click();
    return false;
  };
  return { fn: () => void janela.dismiss(undefined, PELO_CABECALHO) };
}
