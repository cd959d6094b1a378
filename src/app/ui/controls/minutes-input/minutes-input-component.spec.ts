/*
 * Checks the duration field and the time field side by side on one page, as both choose hours and
 * minutes on wheels. A fake modal service stores the configuration in `aberto` and answers with
 * 100, so a click runs the whole path from the wheels to the text shown.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import type { RodasConfig } from '#core/models/rodas-config';
import { ModalService } from '#core/overlays/modal-service';
import type { Dayjs } from '#core/text/dayjs';
import { TimeInputComponent } from '#ui/controls/time-input/time-input-component';
import { MinutesInputComponent } from './minutes-input-component';

let aberto: RodasConfig;

@Component({
  imports: [MinutesInputComponent, ReactiveFormsModule, TimeInputComponent],
  template: `
    <minutes-input [formControl]="minutos" />
    <time-input [max]="max" [formControl]="hora" />
  `,
})
class Pagina {
  /**
   * Months count from zero, so this is 10 May, 22:30. Hour 21 offers all minutes, hour 22 only
   * those up to 30.
   */
  readonly max = new Date(2024, 4, 10, 22, 30);
  readonly minutos = new FormControl(-5);
  readonly hora = new FormControl<Dayjs | null>(null);
}

async function abrir() {
  const presentModal = async (config: RodasConfig) => {
    aberto = config;
    // 100 minutes are 1 hour and 40 minutes, hence 01:40 in both fields.
    return { onWillDismiss: async () => ({ data: 100 }) };
  };
  TestBed.configureTestingModule({
    providers: [{ provide: ModalService, useValue: { presentModal } }],
  });
  const pagina = TestBed.createComponent(Pagina);
  await pagina.whenStable();
  return pagina;
}

/**
 * The wheels are built anew for the hour passed in, since the last minute depends on it.
 */
const ultimos = (hora: number) => aberto.rodas([hora, 0]).map(({ itens }) => itens.at(-1)?.text);

it('gives the form a duration in place of a negative one, and a time in place of none', async () => {
  const { componentInstance } = await abrir();
  expect(componentInstance.minutos.value).toBe(0);
  expect(componentInstance.hora.value?.toISOString()).toBe('1970-01-01T01:00:00.000Z');
});

// The duration field has its default maximum of 124 minutes, or 2:04: hour 1 runs to 59, hour 2 to
// 04.
it.each([
  [
    'minutes-input',
    [1, 2],
    [
      ['02', '59'],
      ['02', '04'],
    ],
    '01:40',
  ],
  [
    'time-input',
    [21, 22],
    [
      ['22', '59'],
      ['22', '30'],
    ],
    '01:40',
  ],
])('%s offers no minute beyond the last one', async (campo, horas, esperados, texto) => {
  const { nativeElement } = await abrir();
  nativeElement.querySelector(`${campo} button`).click();
  expect(horas.map(ultimos)).toEqual(esperados);
  // The choice arrives through promises, after the click has returned.
  await vi.waitFor(() => expect(nativeElement.querySelector(campo).textContent).toContain(texto));
});
