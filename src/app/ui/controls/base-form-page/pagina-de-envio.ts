import { Directive, inject } from '@angular/core';

import type { PaginaQueRetem } from '../../../core/navigation/can-deactivate-guard';
import { SaidaDuranteEnvio } from '../../../core/navigation/saida-durante-envio';
import { confirmarSaida } from '../../../core/overlays/confirmar-saida';
import { ModalService } from '../../../core/overlays/modal-service';
import { BaseFormPage } from './base-form-page';

/**
 * Base of form pages that send what the member fills in. By whatever button, nobody leaves by mistake
 * while it is on its way, nor loses what was typed without having been asked.
 */
@Directive()
export abstract class PaginaDeEnvio extends BaseFormPage implements PaginaQueRetem {
  private readonly saidaDuranteEnvio = new SaidaDuranteEnvio();
  protected readonly modalService = inject(ModalService);
  /** What was filled in has arrived, or the member gives it up. */
  protected podeFecharPagina = false;

  protected abstract enviando(): boolean;

  /** Leaves the page. */
  protected abstract sair(): unknown;

  canDeactivate(): boolean {
    if (this.enviando()) return this.saidaDuranteEnvio.permitir();
    if (this.podeFecharPagina || this.form.pristine) return true;
    void confirmarSaida(this.modalService, () => {
      this.podeFecharPagina = true;
      return this.sair();
    });
    return false;
  }
}
