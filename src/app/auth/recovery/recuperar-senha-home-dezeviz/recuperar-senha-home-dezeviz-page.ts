/*
 * Looks up a member by CPF and either moves on to the code page or explains the refusal below the
 * field. submit stores the CPF and passes the lookup to the inherited perguntar, whose callback
 * hands the answer to decidir. Validation, refusals and unknown members all write to the same
 * mensagem signal, which submit empties first.
 */
import { Component, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

import { ehSeguradora } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import type { UsuarioEncontrado } from '#core/session/conta';
import { cpfValidator } from '#core/text/validators';
import { CustomInputDezevizComponent } from '#ui/controls/custom-input-dezeviz/custom-input-dezeviz-component';
import { DezevizButtonComponent } from '#ui/controls/dezeviz-button/dezeviz-button-component';
import { FiguraDeContaComponent } from '../../shared/figura-de-conta/figura-de-conta-component';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { FormularioDeRecuperacao } from '../formulario-de-recuperacao';

/** The first page for the insurer's members who have forgotten their password. */
@Component({
  selector: 'app-recuperar-senha-home-dezeviz',
  imports: [
    CustomInputDezevizComponent,
    DezevizButtonComponent,
    FiguraDeContaComponent,
    PaginaDeContaComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './recuperar-senha-home-dezeviz-page.html',
})
export class RecuperarSenhaHomeDezevizPage extends FormularioDeRecuperacao {
  readonly form = new FormGroup({
    cpf: new FormControl(this.cpfInformado, {
      nonNullable: true,
      validators: [Validators.required, cpfValidator],
    }),
  });
  /** The message below the field, instead of those of its validators. */
  protected readonly mensagem = signal('');

  submit(): void {
    const { cpf } = this.form.getRawValue();
    this.mensagem.set('');
    // Stored before the lookup, so that the CPF is in the session whatever the answer turns out to
    // be.
    this.authService.setUsuarioValues({ cpf });
    void this.perguntar(this.authService.buscarUsuarioDezeviz(cpf, 1), (data) =>
      ehSeguradora() ? this.decidir(data) : undefined,
    );
  }

  override onError(): void {
    this.mensagem.set('CPF inválido');
  }

  /**
   * Runs the inherited handling first, then shows the notification filed under cpf. A refusal
   * without one leaves the field's message empty.
   */
  protected override mostrarRecusa(resposta: ApiResponse): void {
    super.mostrarRecusa(resposta);
    this.mensagem.set(resposta.notifications?.['cpf'] ?? '');
  }

  /**
   * A newcomer stays here with a message. For the rest the e-mail route is the usual target, but a
   * pending sign-up whose code is known ends at /insere-codigo, as the spec shows.
   */
  private async decidir(encontrado: UsuarioEncontrado): Promise<void> {
    if (encontrado.primeiroAcesso) this.mensagem.set('Não te identificamos em nossa base.');
    else await this.prosseguir(encontrado, '/insere-senhatemp-dezeviz/email');
  }
}
