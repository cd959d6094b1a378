/*
 * Shows the registration fields of a provider form that the parent passes in, and keeps the CRO
 * number and its state validated as a pair. An effect listens to both controls, and starts over if
 * the parent passes another form.
 */
import { Component, effect, input } from '@angular/core';
import { type AbstractControl, ReactiveFormsModule } from '@angular/forms';
import { distinctUntilChanged } from 'rxjs';

import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import type { FormularioDoPrestador } from '../formulario-do-guia-odonto';
import { ListaDoGuiaOdontoComponent } from './lista-do-guia-odonto-component';

/** The fields for a provider's registration numbers and qualification. */
@Component({
  selector: 'registro-do-prestador',
  imports: [CustomInputComponent, ListaDoGuiaOdontoComponent, ReactiveFormsModule],
  template: `
    @let campos = form().controls;
    <custom-input label="CNPJ" mask="99.999.999/9999-99" [formControl]="campos.cnpj" />
    <div class="ui-pair">
      <custom-input label="CRO" inputmode="numeric" [formControl]="campos.cro" />
      <lista-do-guia-odonto
        label="UF do CRO"
        lista="getEstados"
        formcontrolname="ufCro"
        [campo]="campos.ufCro"
      />
    </div>
    <lista-do-guia-odonto
      label="Qualificação"
      lista="getQualificacoes"
      [campo]="campos.qualificacao"
    />
  `,
  host: { class: 'ui-stack' },
})
export class RegistroDoPrestadorComponent {
  readonly form = input.required<FormularioDoPrestador>();

  constructor() {
    // The CRO number and its state depend on each other: check one when the other changes.
    effect((aoMudar) => {
      const { cro, ufCro } = this.form().controls;
      const conferir = (campo: AbstractControl) => () => campo.updateValueAndValidity();
      // updateValueAndValidity makes the checked field emit too, which would have it check the
      // first one back, and so on without end. distinctUntilChanged stops this: the repeated value
      // is the same and goes no further.
      const numero = cro.valueChanges.pipe(distinctUntilChanged()).subscribe(conferir(ufCro));
      // Added to the first subscription, so that one unsubscribe ends both.
      numero.add(ufCro.valueChanges.pipe(distinctUntilChanged()).subscribe(conferir(cro)));
      // Runs before the effect runs again and when the component is destroyed, so no listener
      // stays on an old form.
      aoMudar(() => numero.unsubscribe());
    });
  }
}
