/*
 * Loads the member's consent term, turns it into form controls and posts the answers. Loading
 * waits for the session, and a term without questions sends the member on at once. Otherwise the
 * form stays until `submit`, which leaves the page only after a successful write. `fluxoCadastro`
 * decides both the destination and whether a notice follows, for either way out.
 */
import { Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { from, map, switchMap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { exigirEscritaAceita } from '#core/http/desfecho';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { FormularioDaCooperativa } from '../formulario-da-cooperativa';
import { ListaDeConsentimentosComponent } from '../lista-de-consentimentos/lista-de-consentimentos-component';
import { lerRespostas, perguntarConsentimentos } from '../respostas-do-termo';

/** The consents of a cooperative's member, to be changed at any time. */
@Component({
  selector: 'aceitar-termo-lgpd',
  imports: [
    EsperaComponent,
    ListaDeConsentimentosComponent,
    PaginaDeContaComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './aceitar-termo-lgpd-page.html',
})
export class AceitarTermoLgpdPage extends FormularioDaCooperativa {
  /** Set while the member signs up. */
  readonly fluxoCadastro = input<string>();

  protected readonly termo = recurso({
    // No guard waits for the session before this page opens: after a reload, wait for it here.
    stream: () =>
      from(this.authService.currentUserPromisse).pipe(
        switchMap(() => this.lgpdService.getTermoConsentimento(true)),
        exigirEscritaAceita(),
        map(({ data }) => {
          // No record, no `idTermo` and an empty list of consents all count as having nothing to
          // answer. A failed request doesn't reach this step, so it shows up as an error of
          // `termo` instead.
          if (!data?.idTermo || !data.consentimentos?.length) {
            void this.sairSemTermo();
            return undefined;
          }
          // The controls are created before the term is returned, so the template finds one for
          // each consent as soon as it has the term.
          perguntarConsentimentos(this.form, data);
          return data;
        }),
      ),
  });

  /**
   * A logged-in member may leave this page while it sends. `EnvioUnico` goes on sending, and reports the
   * result.
   */
  protected readonly envio = new EnvioUnico('Abra o termo de novo e confira as respostas');

  constructor() {
    super();
    this.eventLogger.log('termos_de_uso');
  }

  override submit(): void {
    void this.responder();
  }

  private async responder(): Promise<void> {
    const termo = this.termo.value();
    // Without a loaded term there is nothing to answer, and the submit does nothing.
    if (!termo) return;
    const respostas = lerRespostas(this.form, termo);
    // The service signs the answers only when `gravar` subscribes. If the write fails, the method
    // stops here, and the form keeps its answers and its changed state.
    if (!(await this.envio.gravar(this.lgpdService.postTermoConsentimento(respostas)))) return;
    this.form.markAsPristine();
    // A member who has already left must not be moved again by a late result, so both the
    // navigation and the confirmation are skipped.
    if (this.envio.abandonado) return;
    await this.sair();
    // The confirmation waits for the navigation to finish, so it appears over the page that the
    // member returns to.
    if (!this.fluxoCadastro()) await this.confirmar();
  }

  private async sairSemTermo(): Promise<void> {
    await this.sair();
    if (this.fluxoCadastro()) return;
    await this.avisoService.mostrar('Nenhum termo de consentimento disponível no momento!', 6000);
  }

  /**
   * During the sign-up the next page becomes the root; otherwise the member goes back to the
   * privacy page.
   */
  private sair(): Promise<boolean> {
    return this.fluxoCadastro()
      ? this.navegacaoService.abrirComoRaiz('/insere-senha-pronto')
      : this.navegacaoService.voltarPara('/orbel/privacidade');
  }
}
