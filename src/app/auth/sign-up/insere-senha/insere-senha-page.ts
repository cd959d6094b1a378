/*
 * Takes a new password twice and completes the sign-up with it. The CPF and the confirmation code
 * aren't asked for here: `submit` reads them from `AuthService`, where earlier steps must have
 * left them, and adds the typed password. Once `enviarSenha` reports success, the closing page
 * opens as the new root.
 */
import { Component } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

import { camposIguaisValidator } from '#core/text/validators';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { FiguraDeContaComponent } from '../../shared/figura-de-conta/figura-de-conta-component';
import { FormularioDeSenha } from '../../shared/formulario-de-senha';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { REGRAS_TAMANHO_POR_ULTIMO, validarSenhaNova } from '../../shared/validar-senha-nova';

/** Confirms a sign-up by a code that was accepted before. */
@Component({
  selector: 'app-insere-senha',
  imports: [
    FiguraDeContaComponent,
    PaginaDeContaComponent,
    PasswordInputComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './insere-senha-page.html',
})
export class InsereSenhaPage extends FormularioDeSenha {
  /**
   * Must stay above `form`: fields are initialised in order, and the validator of `senha` reads
   * these rules.
   */
  protected readonly regras = REGRAS_TAMANHO_POR_ULTIMO;
  readonly form = new FormGroup(
    {
      senha: new FormControl('', {
        nonNullable: true,
        validators: validarSenhaNova(this.regras),
      }),
      senhaconfirma: new FormControl('', { nonNullable: true, validators: Validators.required }),
    },
    camposIguaisValidator('senha', 'senhaconfirma'),
  );

  /**
   * The closing page gets neither CPF nor password from here, so it treats the visit as a sign-up
   * and sends no log-in.
   */
  submit(): void {
    const cadastro = {
      cpf: this.authService.currentUserValue?.usuario.cpf ?? '',
      senha: this.form.getRawValue().senha,
      senhaTemporaria: this.authService.getCodigoConfirmacao(),
    };
    void this.enviarSenha(this.authService.confirmRegister(cadastro), () =>
      this.navegacaoService.abrirComoRaiz('/insere-senha-pronto'),
    );
  }
}
