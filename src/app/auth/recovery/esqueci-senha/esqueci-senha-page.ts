/*
 * Turns one CPF into two requests at once, one for a first access and one for a recovery, and
 * merges their answers into one. The member comes from the recovery answer, and the flag of an
 * unconfirmed sign-up from the first-access answer. That flag picks the next page: the code of the
 * sign-up, or the temporary password. When no member comes back, the page stays open and the
 * messages shown on the way are the whole result.
 */
import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { forkJoin, map, tap } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { recusaComoResposta } from '#core/http/desfecho';
import { AvisoService } from '#core/overlays/aviso-service';
import type { UsuarioEncontrado } from '#core/session/conta';
import { cpfValidator } from '#core/text/validators';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { BotaoDeEnvioDirective } from '../../shared/botao-de-envio-directive';
import { FiguraDeContaComponent } from '../../shared/figura-de-conta/figura-de-conta-component';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { FormularioDeRecuperacao } from '../formulario-de-recuperacao';

/** The short way to a new password: asks for the CPF, and sends the code only by e-mail. */
@Component({
  selector: 'app-esqueci-senha',
  imports: [
    BotaoDeEnvioDirective,
    CustomInputComponent,
    FiguraDeContaComponent,
    PaginaDeContaComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './esqueci-senha-page.html',
})
export class EsqueciSenhaPage extends FormularioDeRecuperacao {
  private readonly avisoService = inject(AvisoService);

  readonly form = new FormGroup({
    cpf: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, cpfValidator],
    }),
  });

  submit(): void {
    const { cpf } = this.form.getRawValue();
    this.authService.setUsuarioValues({ cpf });
    // `forkJoin` waits until both requests have completed, and fails as soon as one of them does.
    // `recusaComoResposta` comes before each `tap`, so that a refusal with an HTTP error status
    // still arrives there as an answer to show.
    const pedidos = forkJoin({
      acesso: this.authService.firstAccess(cpf).pipe(
        recusaComoResposta(),
        tap((resposta) => this.mostrarRecusa(resposta)),
      ),
      recuperacao: this.authService.recoverPassword(cpf).pipe(
        recusaComoResposta(),
        tap((resposta) => this.avisar(resposta)),
      ),
    }).pipe(
      map(({ acesso, recuperacao }) => ({
        data: { ...acesso.data, usuario: recuperacao.data?.usuario },
      })),
    );
    void this.enviar(pedidos, async ({ data: { usuario, aguardandoConfirmacao } }) => {
      // A refused first access with null `data` adds nothing to the merged object: the flag is
      // then undefined, and `!!` makes it false.
      if (!usuario) return;
      this.authService.setReenviarCadastro(!!aguardandoConfirmacao);
      this.guardarEncontrado(usuario);
      // The code has just been sent. `enviado` keeps the next page from sending another one, which would make
      // it invalid.
      await (aguardandoConfirmacao
        ? this.navegacaoService.avancar('/insere-codigo')
        : this.navegacaoService.avancar('/insere-senhatemp/email', { state: { enviado: true } }));
    });
  }

  private avisar(resposta: ApiResponse<UsuarioEncontrado | null>): void {
    const { data, hasNotifications, mensagem, notifications } = resposta;
    if (hasNotifications) {
      const textos = mensagem || Object.values(notifications ?? {}).join(', ');
      this.showToastSucesso(textos || this.textoDaRecusa(resposta));
    } else {
      // Without a member in the answer, nothing was sent: show the back end's reason.
      this.showToastSucesso((!data?.usuario && data?.mensagem) || undefined);
    }
  }

  /**
   * The default text needs undefined, as false or null would not bring it up. So `avisar` ends in
   * `|| undefined`: with a member in the answer, `!data?.usuario` is false, and the default is
   * shown.
   */
  private showToastSucesso(texto = 'Enviamos uma nova senha para o seu e-mail.'): void {
    void this.avisoService.mostrar(texto, 6000);
  }
}
