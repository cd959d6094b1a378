import { Component, inject } from '@angular/core';
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  type ValidationErrors,
  Validators,
} from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { formatarCpf } from '#core/text/cpf';
import { digitos } from '#core/text/digitos';
import { cpfValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { mascarar } from '#ui/controls/mascara/mascara';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { Gmsv2TextoDescricaoComponent } from '#ui/display/headers/gmsv2-header/gmsv2-texto-descricao-component';
import { Gmsv2TextoTituloComponent } from '#ui/display/headers/gmsv2-header/gmsv2-texto-titulo-component';

const DIGITOS_DO_CPF = 11;
const DIGITOS_DO_CARTAO = 17;

/**
 * Tells members from visitors. The typed number is only checked, not sent: the next page shows the plans of the
 * member who is logged in.
 */
@Component({
  selector: 'gmsv2-login',
  imports: [
    CustomInputComponent,
    GenericHeaderComponent,
    Gmsv2TextoDescricaoComponent,
    Gmsv2TextoTituloComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
  ],
  templateUrl: './gmsv2-login-page.html',
})
export class Gmsv2LoginPage extends BaseFormPage {
  private readonly cpf = inject(AuthService).currentUserValue?.usuario.cpf;
  private readonly navegacaoService = inject(NavegacaoService);

  readonly form = new FormGroup({
    codigo: new FormControl(formatarCpf(this.cpf), [Validators.required, cpfOuCartao]),
  });

  protected readonly mascara = (texto: string): string =>
    mascarar(texto, ehCpf(texto) ? '999.999.999-99' : '9 999 9999 99999999-9');

  submit(): void {
    void this.navegacaoService.avancar('/guia-medico-seguros/planos-segurado');
  }

  protected entrarComoVisitante(): void {
    void this.navegacaoService.avancar('/guia-medico-seguros/planos-visitante');
  }
}

function ehCpf(texto: string | null): boolean {
  return digitos(texto).length <= DIGITOS_DO_CPF;
}

function cpfOuCartao(controle: AbstractControl<string | null>): ValidationErrors | null {
  if (ehCpf(controle.value)) return cpfValidator(controle);
  return digitos(controle.value).length < DIGITOS_DO_CARTAO
    ? { customValidator: 'Número da carteirinha incompleto' }
    : null;
}
