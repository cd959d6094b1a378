/*
 * Shows the mask directive on four Ionic inputs: a document, a postal code, an amount and a mobile
 * number. Three of the controls start with unmasked text, which the directive replaces with the
 * masked form in field and control alike.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonInput } from '@ionic/angular/ion-input';

import { BrMaskerDirective } from './br-masker-directive';

@Component({
  selector: 'mascara-examples',
  imports: [BrMaskerDirective, IonInput, ReactiveFormsModule],
  host: { class: 'ui-stack' },
  template: `
    <ion-input label="CPF ou CNPJ" inputmode="numeric" brmasker="person" [formControl]="pessoa" />
    <ion-input label="CEP" inputmode="numeric" brmasker="99999-999" [formControl]="cep" />
    <ion-input
      label="Valor"
      inputmode="numeric"
      [brmasker]="{ money: true }"
      [formControl]="valor"
    />
    <ion-input label="Celular" type="tel" [brmasker]="{ phone: true }" [formControl]="celular" />
  `,
})
export default class MascaraExamples {
  protected readonly pessoa = new FormControl('11222333000181');
  protected readonly cep = new FormControl('01310100');
  /**
   * Read as a whole amount, not digit by digit, so it becomes 1.248,90.
   */
  protected readonly valor = new FormControl('1248,9');
  protected readonly celular = new FormControl('');
}
