import { inject } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { AuthService } from '#core/session/auth-service';
import type { HeaderAction } from '#ui/display/headers/header-action';

const PELO_CABECALHO = 'cabecalho';

/**
 * For a window with a form: the phone's back button and a tap beside it ask the button of its header,
 * which knows of what was typed and of what is being sent. Call it in a constructor.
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
