import { Component, type OnInit, computed } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

import { environment } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { cpfValidator } from '#core/text/validators';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { DezevizButtonComponent } from '#ui/controls/dezeviz-button/dezeviz-button-component';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { FormularioDeLogin } from './formulario-de-login';

/** The log-in of the insurer's members: CPF and password. */
@Component({
  selector: 'login-seguradora',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    DezevizButtonComponent,
    PasswordInputComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './login-seguradora-component.html',
})
export class LoginSeguradoraComponent extends FormularioDeLogin implements OnInit {
  readonly form = new FormGroup({
    cpf: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, cpfValidator],
    }),
    senha: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  protected readonly isOdonto = environment.tenant === 'odonto';
  /** The back end has refused the log-in, or gave no answer. */
  protected readonly hasNotifications = computed(() => !!this.falha());

  ngOnInit(): void {
    this.preencherComUsuario();
    this.addSubscriptions(this.form.valueChanges.subscribe(() => this.falha.set('')));
  }

  /** What is wrong with a field shows once it is left, not at every key. */
  protected marcar(campo: 'cpf' | 'senha'): void {
    this.form.controls[campo].markAsDirty();
    this.form.controls[campo].markAsTouched();
  }

  protected entrar(): void {
    const login = this.authService.login({
      ...this.form.getRawValue(),
      tipoCredencial: 1,
      hideError: true,
    });
    void this.fazerLogin(login, () =>
      this.navegacaoService.abrirComoRaiz('/orbel/home', { replaceUrl: true }),
    );
  }

  /** Shows the refusal once, below the form: it is about both fields together. */
  protected override mostrarRecusa(resposta: ApiResponse): void {
    if (resposta.hasNotifications) this.falha.set(this.textoDaRecusa(resposta));
  }
}
