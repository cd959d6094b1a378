/*
 * Lays out fields that take a date, a time, a duration or a number, each bound to its own form
 * control. The controls are created with the component and start in different states: empty,
 * filled, beyond a limit, required but empty, and disabled. The constructor then marks two of them
 * as touched, so that their state shows without anyone using the page.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';

import { dayjs } from '#core/text/dayjs';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { MinmaxInputComponent } from '#ui/controls/minmax-input/minmax-input-component';
import { MinutesInputComponent } from '#ui/controls/minutes-input/minutes-input-component';
import { TimeInputComponent } from '#ui/controls/time-input/time-input-component';

@Component({
  selector: 'campo-com-janela-examples',
  imports: [
    DatetimeInputComponent,
    MinmaxInputComponent,
    MinutesInputComponent,
    ReactiveFormsModule,
    TimeInputComponent,
  ],
  host: { class: 'ui-stack' },
  template: `
    <datetime-input label="Data da medição" [allowFutureDates]="false" [formControl]="data" />
    <datetime-input label="Início do sono" mode="datetime" [formControl]="inicio" />
    <datetime-input label="Lembrete" mode="time" isHorizontal [formControl]="lembrete" />
    <datetime-input label="Data, fora do prazo" [max]="limite" [formControl]="tarde" />
    <time-input label="Acordei às" [max]="fimDoDia" [formControl]="hora" />
    <minutes-input label="Duração" [formControl]="duracao" />
    <minmax-input label="Peso" scale="111.1" max="300" suffix="kg" [formControl]="peso" />
    <minmax-input label="Copos de água" scale="0.5" max="10" [formControl]="copos" />
    <minutes-input label="Tempo na cama, indisponível" [formControl]="desativado" />
  `,
})
export default class CampoComJanelaExamples {
  protected readonly limite = dayjs('2024-05-10');
  protected readonly fimDoDia = dayjs('2024-05-10T23:59');
  protected readonly data = new FormControl(null);
  protected readonly inicio = new FormControl(dayjs('2024-05-10T22:30'));
  /**
   * The time sits on the first day of the Unix epoch in UTC, so the local time zone plays no part
   * in building 07:45.
   */
  protected readonly lembrete = new FormControl(dayjs.utc(0).hour(7).minute(45));
  /**
   * Two days after `limite`, which the template gives this field as its `max`.
   */
  protected readonly tarde = new FormControl(dayjs('2024-05-12'));
  protected readonly hora = new FormControl(null);
  protected readonly duracao = new FormControl(75);
  protected readonly peso = new FormControl(72.5);
  protected readonly copos = new FormControl(null, Validators.required);
  /**
   * Disabled through the control, not the template: Angular hands this state to the field by
   * `setDisabledState`.
   */
  protected readonly desativado = new FormControl({ value: 480, disabled: true });

  constructor() {
    this.tarde.markAsTouched();
    // The null value already fails `Validators.required`, but errors of an untouched control stay
    // hidden.
    this.copos.markAsTouched();
  }
}
