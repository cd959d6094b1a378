/*
 * Shows the password fields with a line of text that changes once a password is approved;
 * `!!$event` turns the emitted password or null into a boolean.
 */
import { Component, signal } from '@angular/core';

import { CadastroSenhaDezevizComponent } from './cadastro-senha-dezeviz-component';

@Component({
  selector: 'cadastro-senha-dezeviz-examples',
  imports: [CadastroSenhaDezevizComponent],
  host: { class: 'ui-stack' },
  template: `
    <cadastro-senha-dezeviz (passwordApproved)="aprovada.set(!!$event)" />
    <p>{{ aprovada() ? 'A página pode enviar' : 'A página espera' }}</p>
  `,
})
export default class CadastroSenhaDezevizExamples {
  protected readonly aprovada = signal(false);
}
