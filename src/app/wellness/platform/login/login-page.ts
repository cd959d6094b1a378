/*
 * Holds a form with two required fields and their format checks, built on the shared form base
 * class. Submitting resets the form and makes the wellness home the new root of the navigation;
 * the typed values are not read in this class.
 */
import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { senhaForteValidator } from '#core/text/senha-validators';
import { cpfValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { PasswordInputComponent } from '#ui/controls/password-input/password-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

/**
 * Only members who are already logged in can open this page: the form sends nothing and leads to the wellness
 * home.
 */
@Component({
  selector: 'zad-iziro-login',
  imports: [
    CustomInputComponent,
    GenericHeaderComponent,
    IonContent,
    PasswordInputComponent,
    ReactiveFormsModule,
    RouterLink,
  ],
  templateUrl: './login-page.html',
  host: { line: 'bemestar' },
})
export class LoginPage extends BaseFormPage {
  private readonly navegacaoService = inject(NavegacaoService);

  /**
   * cpfValidator is itself the validator and is passed as it is, while senhaForteValidator is a
   * factory and has to be called.
   */
  readonly form = new FormGroup({
    cpf: new FormControl('', [Validators.required, cpfValidator]),
    senha: new FormControl('', [Validators.required, senhaForteValidator()]),
  });

  /**
   * Doesn't look at the form's validity itself, so that decision rests with whoever calls it.
   */
  submit(): void {
    this.reset();
    void this.navegacaoService.abrirComoRaiz('/zad-iziro/home');
  }
}
