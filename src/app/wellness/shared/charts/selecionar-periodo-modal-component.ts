import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';

import { ModalController } from '#core/overlays/modal-controller';
import { dayjs } from '#core/text/dayjs';
import { dataMinimaValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { menorQueValidator } from '../questionnaires/menor-que-validator';

/** Asks for the first and the last day of a chart. */
@Component({
  selector: 'zad-iziro-selecionar-periodo-modal',
  imports: [DatetimeInputComponent, FolhaComponent, ReactiveFormsModule],
  template: `
    <app-folha titulo="Selecione o período" (fechar)="modalController.dismiss()">
      <form class="ui-stack rolavel" [formGroup]="form" (ngSubmit)="onSubmit()">
        <datetime-input
          label="Data do início"
          formControlName="periodo_inicial"
          (valueChange)="f.periodo_final.updateValueAndValidity()"
        />
        <datetime-input
          label="Data do término"
          formControlName="periodo_final"
          (valueChange)="f.periodo_inicial.updateValueAndValidity()"
        />
        <button type="submit" class="ui-button">Confirmar</button>
      </form>
    </app-folha>
  `,
})
export class SelecionarPeriodoModalComponent extends BaseFormPage {
  protected readonly modalController = inject(ModalController);

  readonly form = new FormGroup({
    periodo_inicial: new FormControl(dayjs().subtract(8, 'day').startOf('day')),
    periodo_final: new FormControl(dayjs().startOf('day')),
  });

  constructor() {
    super();
    // The validators compare the two fields: add them once both fields are in the form.
    this.f.periodo_inicial.setValidators([
      Validators.required,
      menorQueValidator('periodo_final', 'Data do término'),
      menorQueValidator(dayjs(), 'a hora atual'),
    ]);
    const depoisDoInicio = (controle: FormControl) => {
      const inicio = this.f.periodo_inicial.value?.toDate();
      const fim = new FormControl(controle.value?.toDate());
      return inicio ? dataMinimaValidator(inicio, 'Data do início')(fim) : null;
    };
    this.f.periodo_final.setValidators([
      Validators.required,
      () => depoisDoInicio(this.f.periodo_final),
    ]);
  }

  submit(): void {
    void this.modalController.dismiss(this.form.getRawValue());
  }
}
