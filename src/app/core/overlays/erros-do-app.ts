import { ErrorHandler, Injector, Service, inject } from '@angular/core';

import { CODIGO_NAO_VEIO } from '#core/http/desfecho';
import { AvisoService } from './aviso-service';

/**
 * The events when a page or window has opened, as a tap may have asked. They don't bubble, but the window sees
 * them in the capture phase.
 */
const CHEGADAS = ['ionViewDidEnter', 'ionModalDidPresent', 'ionPopoverDidPresent'];

/**
 * Handles errors that no other code has caught. If a tap has no effect because the code of a page or window
 * couldn't be loaded, the member is told. Code that is loaded without a tap must catch its own failure.
 */
@Service()
export class ErrosDoApp extends ErrorHandler {
  private readonly injector = inject(Injector);
  /** Whether the last tap has opened nothing yet. On a slow phone or network that may take any time. */
  private esperando = false;

  constructor() {
    super();
    addEventListener('click', () => (this.esperando = true), true);
    for (const chegada of CHEGADAS) addEventListener(chegada, () => (this.esperando = false), true);
  }

  override handleError(erro: unknown): void {
    if (CODIGO_NAO_VEIO.test(String(erro)) && this.esperando) {
      this.esperando = false;
      void this.injector.get(AvisoService).naoAbriu(erro);
    } else super.handleError(erro);
  }
}
