import { Directive, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { from, map, switchMap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { EscritaRecusada } from '#core/http/desfecho';
import type { TermoSeguradora } from '#core/models/termo-consentimento';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { FormularioDeConta } from '../shared/formulario-de-conta';
import { LgpdServiceDezeviz } from './lgpd-service-dezeviz';
import { type FormularioDoTermo, assinarTermo, perguntarFinalidades } from './respostas-do-termo';

/** Base of the pages and the modal that ask the insurer's members what their data may be used for. */
@Directive()
export abstract class FormularioDaSeguradora extends FormularioDeConta {
  protected readonly lgpdService = inject(LgpdServiceDezeviz);
  private readonly folhaService = inject(FolhaService);

  readonly form: FormularioDoTermo = new FormGroup({});

  /** Loads the member's consent record, and creates a control for each of its purposes. */
  protected carregarTermo() {
    return recurso({
      // No guard waits for the session before these pages open: after a reload, wait for it here.
      stream: () =>
        from(this.authService.currentUserPromisse).pipe(
          switchMap(() => this.lgpdService.getTermoConsentimento(true)),
          map((resposta) => {
            if (!resposta.data) throw new EscritaRecusada(resposta);
            perguntarFinalidades(this.form, resposta.data);
            return resposta.data;
          }),
        ),
    });
  }

  /** Signs a record for the first time. It is sent without the `id` of the unsigned record. */
  protected criar(termo: TermoSeguradora, aoGravar: () => unknown): Promise<void> {
    const assinado = { ...assinarTermo(this.form, termo), id: undefined };
    return this.gravar(this.lgpdService.postTermoConsentimento(assinado), aoGravar);
  }

  protected lerTermo(termoConsentimento: TermoSeguradora): void {
    void this.folhaService.abrir(
      () =>
        import('./termo-consentimento-lgpd-modal/termo-consentimento-lgpd-modal-component').then(
          (m) => m.TermoConsentimentoLgpdModalComponent,
        ),
      { termoConsentimento },
    );
  }
}
