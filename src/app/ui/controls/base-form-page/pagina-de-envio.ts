import { Directive, inject } from '@angular/core';

import type { PaginaQueRetem } from '../../../core/navigation/can-deactivate-guard';
import { confirmarSaida } from '../../../core/overlays/confirmar-saida';
import { ModalService } from '../../../core/overlays/modal-service';
import { BaseFormPage } from './base-form-page';

/**
 * Base of form pages that send what the member fills in. By whatever button, nobody leaves while it is
 * on its way, nor loses what was typed without having been asked.
 */
@Directive()
export abstract class PaginaDeEnvio extends BaseFormPage implements PaginaQueRetem {
  protected readonly modalService = inject(ModalService);
  /** What was filled in has arrived, or the member gives it up. */
  protected podeFecharPagina = false;

  protected abstract enviando(): boolean;

  /** Leaves the page. */
  protected abstract sair(): unknown;

  canDeactivate(): boolean {
    // Leaving would not take back what was sent, only hide what came of it.
    if (this.enviando()) return false;
    if (this.podeFecharPagina || this.form.pristine) return true;
    void confirmarSaida(this.modalService, () => {
      this.podeFecharPagina = true;
      return this.sair();
    });
    return false;
  }
}
