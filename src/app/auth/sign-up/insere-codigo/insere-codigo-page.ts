/*
 * Takes the code of a sign-up together with a new password and confirms both in one request, for
 * the CPF of the current user. Afterwards the insurer's build opens the consent page with the same
 * data, and the others open the root page. The member can also ask for a new code, which uses the
 * stored contact data and has a busy signal of its own, or go back to the sign-up form to correct
 * the e-mail.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

import { ehSeguradora } from '#core/config/environment';
import { AvisoService } from '#core/overlays/aviso-service';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { BotaoDeEnvioDirective } from '../../shared/botao-de-envio-directive';
import { CampoCodigoComponent } from '../../shared/campo-codigo/campo-codigo-component';
import { FormularioDeSenha } from '../../shared/formulario-de-senha';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { REGRAS_TAMANHO_PRIMEIRO, validarSenhaNova } from '../../shared/validar-senha-nova';

/** Confirms a sign-up by the code that was e-mailed, and takes the password. */
@Component({
  selector: 'app-insere-codigo',
  imports: [
    BotaoDeEnvioDirective,
    CampoCodigoComponent,
    PaginaDeContaComponent,
    PasswordInputComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './insere-codigo-page.html',
})
export class InsereCodigoPage extends FormularioDeSenha {
  private readonly avisoService = inject(AvisoService);

  /**
   * Has to stand above `form`: fields are initialised in order, and the validator of the password
   * reads it.
   */
  protected readonly regras = REGRAS_TAMANHO_PRIMEIRO;
  readonly form = new FormGroup({
    codigo: new FormControl('', { nonNullable: true, validators: Validators.required }),
    senha: new FormControl('', {
      nonNullable: true,
      validators: validarSenhaNova(this.regras),
    }),
  });

  /** The member continues a sign-up that was begun some time ago. */
  protected readonly reenviarCadastro = this.authService.getReenviarCadastro();
  protected readonly reenviando = signal(false);
  protected readonly usuario = toSignal(this.authService.currentUser);
  /**
   * Trimmed first, because a leading blank would make the first part empty: " Ana Lima" gives
   * "Ana".
   */
  protected readonly primeiroNome = computed(
    () => this.usuario()?.usuario.nome?.trim().split(' ', 1)[0],
  );

  submit(): void {
    const { codigo, senha } = this.form.getRawValue();
    // The typed code travels as `senhaTemporaria`. The request gets a copy, and this object goes
    // on to the consent page as navigation state.
    const cadastro = { cpf: this.usuario()?.usuario.cpf ?? '', senha, senhaTemporaria: codigo };
    void this.enviarSenha(this.authService.confirmRegister({ ...cadastro }), () =>
      // The other builds ask for the member's consent after the log-in.
      ehSeguradora()
        ? this.navegacaoService.abrirComoRaiz('/aceitar-termo-lgpd-cadastro', { state: cadastro })
        : this.navegacaoService.abrirComoRaiz('/'),
    );
  }

  protected async reenviar(): Promise<void> {
    const { cpf = '', email, telefone } = this.usuario()?.usuario ?? {};
    const envio = { cpf, email, telefone, enviarPorEmail: true, enviarPorSms: false };
    const { codigo } = this.form.controls;
    // Remembered before the request, to tell later whether the member has typed in the meantime.
    const antigo = codigo.value;
    await this.enviar(
      this.authService.enviarSenhaTemp(envio),
      ({ data, hasNotifications }) => {
        // A user in the answer means success. Without one, the general failure text shows only if
        // the answer has no notifications of its own.
        if (data?.usuario) {
          // The e-mail may arrive before this answer: keep a code that was typed in the meantime.
          if (codigo.value === antigo) codigo.reset();
          void this.avisoService.mostrar('Enviamos um novo código para o seu e-mail');
        } else if (!hasNotifications) {
          this.falha.set('Não foi possível enviar o código. Tente novamente.');
        }
      },
      undefined,
      this.reenviando,
    );
  }

  protected corrigirEmail(): void {
    void this.navegacaoService.abrirComoRaiz('/dados-validacao');
  }
}
