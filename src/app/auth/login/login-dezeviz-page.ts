import { Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { IonInputPasswordToggle } from '@ionic/angular/ion-input-password-toggle';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';

import { AuthService } from '../../core/session/auth-service';

@Component({
  selector: 'app-login-dezeviz',
  imports: [IonButton, IonContent, IonInput, IonInputPasswordToggle, ReactiveFormsModule],
  templateUrl: './login-dezeviz-page.html',
})
export class LoginDezevizPage {
  private readonly authService = inject(AuthService);
  private readonly navController = inject(NavController);

  protected readonly form = new FormGroup({
    cpf: new FormControl('', { nonNullable: true, validators: Validators.required }),
    senha: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });
  protected readonly enviando = signal(false);
  protected readonly erro = signal('');

  protected async entrar(): Promise<void> {
    if (this.enviando()) return;
    if (this.form.invalid) {
      this.erro.set('Informe seu CPF e sua senha.');
      return;
    }
    const { cpf, senha } = this.form.getRawValue();
    this.erro.set('');
    this.enviando.set(true);
    try {
      const resposta = await firstValueFrom(
        this.authService.login(cpf, null, null, senha, 1, true),
      );
      if (resposta.data?.token) await this.navController.navigateRoot('/');
      else this.erro.set(resposta.mensagem || 'CPF ou senha inválidos.');
    } catch {
      this.erro.set('Não foi possível entrar agora. Verifique sua conexão e tente novamente.');
    } finally {
      this.enviando.set(false);
    }
  }
}
