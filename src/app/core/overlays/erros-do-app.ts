import { ErrorHandler, Injector, Service, inject } from '@angular/core';

import { AvisoService } from './aviso-service';

/** As Chromium, Firefox and Safari say it. */
const CODIGO_NAO_VEIO = /dynamically imported module|importing a module script/i;

/** Errors that nobody has caught. When a tap has no effect because of one, the member is told. */
@Service()
export class ErrosDoApp extends ErrorHandler {
  private readonly injector = inject(Injector);

  override handleError(erro: unknown): void {
    if (CODIGO_NAO_VEIO.test(String(erro)) && navigator.userActivation?.isActive) {
      void this.injector.get(AvisoService).naoAbriu(erro);
    } else super.handleError(erro);
  }
}
