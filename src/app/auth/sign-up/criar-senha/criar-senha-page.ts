/*
 * Takes the password and sends it together with the record that the session holds, then opens the
 * home. Strict rules apply from the start, and the tenant's settings may lift them later. The list
 * of rules and the validators of the field are changed together, so that the page shows what it
 * checks.
 */
import { Component, type OnInit, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';

import type { Cadastro } from '#core/session/conta';
import type { Usuario } from '#core/session/usuario-logado';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { BotaoDeEnvioDirective } from '../../shared/botao-de-envio-directive';
import { FiguraDeContaComponent } from '../../shared/figura-de-conta/figura-de-conta-component';
import { FormularioDeSenha } from '../../shared/formulario-de-senha';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { REGRAS_SEM_MINUSCULA, validarSenhaNova } from '../../shared/validar-senha-nova';

/** The last step of a sign-up: the whole record is sent with the password. */
@Component({
  selector: 'acesso-criar-senha',
  imports: [
    BotaoDeEnvioDirective,
    FiguraDeContaComponent,
    PaginaDeContaComponent,
    PasswordInputComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './criar-senha-page.html',
})
export class CriarSenhaPage extends FormularioDeSenha implements OnInit {
  private readonly configuracaoService = inject(ConfiguracaoService);

  protected readonly regras = signal(REGRAS_SEM_MINUSCULA);
  readonly form = new FormGroup({ senha: new FormControl('', { nonNullable: true }) });

  ngOnInit(): void {
    // Strict rules come first, so they hold until the settings arrive. They also stay if that
    // request fails, since the error is only logged.
    this.ajustarRegras(true);
    this.addSubscriptions(
      this.configuracaoService.getConfiguracaoAutenticacaoApp().subscribe({
        // The settings may arrive late: keep the password that is typed.
        next: ({ data }) => this.ajustarRegras(data.habilitarSenhaForteCadastroRecuperacao),
        error: (erro: unknown) => console.warn(erro),
      }),
    );
  }

  submit(): void {
    const { senha } = this.form.getRawValue();
    // The order matters: the record replaces the empty telephone, and the typed password replaces
    // one that the record may already hold.
    const cadastro = { telefone: '', ...this.authService.currentUserValue?.usuario, senha };
    this.authService.setUsuarioValues(cadastro as Usuario);
    // If the answer brings no session, this opens the log-in page.
    void this.enviarSenha(this.authService.register({ ...cadastro } as Cadastro), () =>
      this.navegacaoService.abrirComoRaiz('/'),
    );
  }

  /**
   * With true, the password needs a capital, a digit, a special character and the minimum length,
   * but no small letter. With false the list is empty, and validarSenhaNova then only requires
   * that something is typed.
   */
  private ajustarRegras(senhaForte: boolean): void {
    const regras = senhaForte ? REGRAS_SEM_MINUSCULA : [];
    this.regras.set(regras);
    this.f.senha.setValidators(validarSenhaNova(regras));
    // Angular doesn't validate again when validators are replaced. Without this call, a weak
    // password typed under the strict rules would stay invalid after they are lifted.
    this.f.senha.updateValueAndValidity();
  }
}
