/*
 * Shows the tick box in two states, one required but not ticked and one ticked, each bound to its
 * own form control.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';

import { CampoCienteComponent } from './campo-ciente-component';

@Component({
  selector: 'campo-ciente-examples',
  imports: [CampoCienteComponent, ReactiveFormsModule],
  host: { class: 'ui-stack' },
  template: `
    @for (termo of [falta, ciente]; track $index) {
      <campo-ciente
        label="Li e estou ciente da"
        link="Política de Privacidade."
        endereco="#"
        [formControl]="termo"
      />
    }
  `,
})
export default class CampoCienteExamples {
  protected readonly falta = new FormControl(false, Validators.requiredTrue);
  protected readonly ciente = new FormControl(true);

  constructor() {
    // `requiredTrue` already fails for false; touching the control puts it in the state of a field
    // that the member has left.
    this.falta.markAsTouched();
  }
}
