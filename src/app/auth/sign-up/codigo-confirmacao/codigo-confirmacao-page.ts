/*
 * Sends the member's record from the session to the back end as a sign-up. The form has no fields
 * of its own: the data comes from the session's current user. Only an answer without notifications
 * opens the page where the code is entered.
 */
import { Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';

import type { Cadastro } from '#core/session/conta';
import { FiguraDeContaComponent } from '../../shared/figura-de-conta/figura-de-conta-component';
import { FormularioDeConta } from '../../shared/formulario-de-conta';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';

/** Sends the sign-up, and with it the e-mail that holds the code. */
@Component({
  selector: 'app-codigo-confirmacao',
  imports: [FiguraDeContaComponent, PaginaDeContaComponent],
  templateUrl: './codigo-confirmacao-page.html',
})
export class CodigoConfirmacaoPage extends FormularioDeConta {
  readonly form = new FormGroup({});
  protected readonly usuario = toSignal(this.authService.currentUser);

  submit(): void {
    // The record is spread over the default, so its telephone wins; a record without that key is
    // sent with an empty one.
    const cadastro = { telefone: '', ...this.usuario()?.usuario } as Cadastro;
    void this.enviar(this.authService.register(cadastro), async (resposta) => {
      if (!resposta.hasNotifications) await this.navegacaoService.abrirComoRaiz('/insere-codigo');
    });
  }
}
