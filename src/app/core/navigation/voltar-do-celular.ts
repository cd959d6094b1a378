import { DestroyRef, ElementRef, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { PRIORIDADE_DO_VOLTAR } from '#core/overlays/prioridades-do-voltar';

/** Before `BotaoVoltarService`, and after an open window. */
const PRIORIDADE = PRIORIDADE_DO_VOLTAR + 0.5;

/**
 * For pages with several steps whose header leaves all steps at once. The phone's back button then goes back
 * one step, and leaves the page only when `passo` gives nothing. Call it in a constructor.
 *
 * If the button in the header also goes back one step, the header's `passoAnterior` is enough.
 */
export function voltarDoCelular(
  passo: () => (() => unknown) | undefined,
  prioridade = PRIORIDADE,
): void {
  const { nativeElement: pagina } = inject<ElementRef<HTMLElement>>(ElementRef);
  const botao = inject(Platform).backButton.subscribeWithPriority(prioridade, (deixarPassar) => {
    const acao = passo();
    if (acao && !pagina.closest('.ion-page-hidden')) acao();
    else deixarPassar();
  });
  inject(DestroyRef).onDestroy(() => botao.unsubscribe());
}
