/*
 * Lets a visitor write to the service desk, with the form and the sending inherited from the base
 * class. After an accepted message a signal switches the page to its sent state, and a new message
 * clears the form and switches back.
 */
import { Component, inject, signal } from '@angular/core';
import { ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { of } from 'rxjs';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { EnviarCopiaComponent } from './enviar-copia-component';
import { FormularioDeMensagem } from './formulario-de-mensagem';

/** A visitor's message to the service desk. */
@Component({
  selector: 'app-contato-email-sac',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomSelectInputComponent,
    EnviadoComponent,
    EnviarCopiaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
  ],
  templateUrl: './contato-email-sac-page.html',
})
export class ContatoEmailSacPage extends FormularioDeMensagem {
  protected readonly navegacaoService = inject(NavegacaoService);

  /**
   * Stays false after a refusal, so the visitor keeps the form with what was typed.
   */
  protected readonly mensagemEnviada = signal(false);

  constructor() {
    super();
    // Adds to the required validator of the base form instead of replacing it: 400 characters
    // pass, 401 don't.
    this.f.mensagem.addValidators(Validators.maxLength(400));
  }

  submit(): void {
    // The visitor's page has no fields to add, hence the empty object. It must still emit once,
    // because the base class posts the message when this observable emits.
    void this.enviar(of({}), 'Não foi possível enviar o e-mail!').then(
      (chegou) => chegou && this.mensagemEnviada.set(true),
    );
  }

  protected novaMensagem(): void {
    // The base class keeps the choice about the copy, so a second message starts with the same
    // tick.
    this.recomecar();
    this.mensagemEnviada.set(false);
  }
}
