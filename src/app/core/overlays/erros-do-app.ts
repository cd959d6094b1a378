import { ErrorHandler, Injector, Service, inject } from '@angular/core';

import { CODIGO_NAO_VEIO } from '#core/http/desfecho';
import { AvisoService } from './aviso-service';

/** What a tap may have asked for. These events don't bubble, but are seen on their way down. */
const CHEGADAS = ['ionViewDidEnter', 'ionModalDidPresent', 'ionPopoverDidPresent'];

/**
 * Errors that nobody has caught. When a tap has no effect because of one, the member is told: code that
 * loads without a tap must catch its own failure.
 */
@Service()
export class ErrosDoApp extends ErrorHandler {
  private readonly injector = inject(Injector);
  /** The last tap has led to nothing yet: on a slow phone or line that may take any time. */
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
