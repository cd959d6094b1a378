/*
 * Shows the insurer's consent term during sign-up and creates the member's answers from the form.
 * The term is loaded as the page is built, and submitting hands it to the base class together with
 * the step that opens the password page. The header's back button asks first and then leads to the
 * start.
 */
import { Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { confirmarSaida } from '#core/navigation/confirmar-saida';
import { ModalService } from '#core/overlays/modal-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { FormularioDaSeguradora } from '../formulario-da-seguradora';
import { ListaDeFinalidadesComponent } from '../lista-de-finalidades/lista-de-finalidades-component';
import { TermoConsentimentoComponent } from '../termo-consentimento/termo-consentimento-component';

/** Asks a member who has just signed up for their consent. The page for the password follows. */
@Component({
  selector: 'aceitar-termo-lgpd-cadastro',
  imports: [
    EsperaComponent,
    ListaDeFinalidadesComponent,
    PaginaDeContaComponent,
    ReactiveFormsModule,
    TermoConsentimentoComponent,
  ],
  templateUrl: './aceitar-termo-lgpd-cadastro-page.html',
})
export class AceitarTermoLgpdCadastroPage extends FormularioDaSeguradora {
  private readonly modalService = inject(ModalService);

  protected readonly termo = this.carregarTermo();
  protected readonly voltar: HeaderAction = {
    fn: () =>
      confirmarSaida(this.modalService, () => void this.navegacaoService.abrirComoRaiz('/')),
  };

  override submit(): void {
    const termo = this.termo.value();
    // Until a term is there, a submit does nothing, since the answers belong to a term.
    if (!termo) return;
    // The navigation is passed as a callback, not started here, so `criar` decides when the
    // password page opens.
    void this.criar(termo, () => this.navegacaoService.abrirComoRaiz('/insere-senha-pronto'));
  }
}
