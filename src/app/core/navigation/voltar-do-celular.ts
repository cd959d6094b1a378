import { DestroyRef, ElementRef, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { PRIORIDADE_DO_VOLTAR } from '#core/overlays/prioridades-do-voltar';

/** Before the app's own answer, and after that of an open window. */
const PRIORIDADE = PRIORIDADE_DO_VOLTAR + 0.5;

/**
 * For pages with steps whose header leads out of all of them at once: the phone's back button goes one step
 * back, and leaves the page only when `passo` has nothing to do. Call it in a constructor. Where the header's
 * button steps back too, its `passoAnterior` is all that the page needs.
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
