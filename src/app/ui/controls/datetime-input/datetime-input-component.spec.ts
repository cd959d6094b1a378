import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';

import { ModalService } from '#core/overlays/modal-service';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { DatetimeInputComponent } from './datetime-input-component';

/** What the modals close with, one after the other. */
let escolhas: unknown[];
/**
 * The answer is taken when a modal opens, not when it closes. A test must therefore fill
 * `escolhas` before it taps the field, in the order in which the modals will open.
 */
const apresentar = async () => {
  const data = escolhas.shift();
  return { onWillDismiss: async () => ({ data }) };
};

@Component({
  imports: [DatetimeInputComponent, ReactiveFormsModule],
  template: `<datetime-input
    label="Data"
    [mode]="mode()"
    [min]="min"
    [max]="max"
    [formControl]="control"
    (close)="valores.push($event?.format('DD/MM/YYYY') ?? '')"
  />`,
})
class Pagina {
  readonly mode = signal<'date' | 'datetime' | 'time'>('date');
  readonly min = dayjs('2024-05-05');
  /**
   * The limit falls at noon, but `date` mode compares whole days: 20 May passes at any hour, and
   * 21 May is the first day refused.
   */
  readonly max = dayjs('2024-05-20T12:00');
  control = new FormControl<Dayjs | null>(null, Validators.required);
  valores: string[] = [];
}

let pagina: ComponentFixture<Pagina>;
let campo: HTMLInputElement;

async function abrir(valor: Dayjs | null, mode: 'date' | 'datetime' | 'time' = 'date') {
  TestBed.configureTestingModule({
    providers: [
      {
        provide: ModalService,
        useValue: { presentModal: apresentar, showModalCalendarioPicker: apresentar },
      },
    ],
  });
  pagina = TestBed.createComponent(Pagina);
  pagina.componentInstance.mode.set(mode);
  pagina.componentInstance.control.reset(valor);
  await pagina.whenStable();
  campo = pagina.nativeElement.querySelector('input');
  return pagina.componentInstance.control;
}

/**
 * Resolves with the help text below the field. The blur matters: typing clears the component's
 * `saiu` flag, which holds the message back on an untouched control until the field is left.
 */
async function digitar(texto: string): Promise<string> {
  campo.value = texto;
  campo.dispatchEvent(new Event('input', { bubbles: true }));
  campo.dispatchEvent(new FocusEvent('blur'));
  await pagina.whenStable();
  return pagina.nativeElement.querySelector('.ui-field-help')?.textContent.trim() ?? '';
}

// A date outside the limits still reaches the control, which is then invalid. An impossible or
// incomplete date gives it null: "10/05" has 5 characters where the format needs 10, so it isn't
// even parsed.
it.each([
  ['10052024', '10/05/2024', '', '2024-05-10'],
  ['21/05/2024', '21/05/2024', 'Escolha até 20/05/2024.', '2024-05-21'],
  ['04/05/2024', '04/05/2024', 'Escolha a partir de 05/05/2024.', '2024-05-04'],
  ['31/02/2024', '31/02/2024', 'Data inválida', undefined],
  ['10/05', '10/05', 'Data inválida', undefined],
])('keeps %s as it was typed, and says what is wrong with it', async (texto, fica, erro, valor) => {
  const control = await abrir(null);
  expect(await digitar(texto)).toBe(erro);
  expect(campo.value).toBe(fica);
  expect([control.value?.format('YYYY-MM-DD'), control.valid]).toEqual([valor, !erro]);
});

it('shows what the form writes in place of what was typed, and tells the page', async () => {
  const control = await abrir(null);
  await digitar('31/02/2024');
  // A write from the form clears the typed text, so the field goes back to showing the value. It
  // also emits `close`, which adds the last entry to `valores`.
  control.setValue(dayjs('2024-05-10'));
  await pagina.whenStable();
  expect([campo.value, control.valid]).toEqual(['10/05/2024', true]);
  expect(pagina.componentInstance.valores.at(-1)).toBe('10/05/2024');
});

/** The field as it stands after each key: "7:45" loses its minutes one by one, and gets others. */
it('lets an hour that is shown without its zero be changed', async () => {
  // 7.75 hours after the start of 1970 in UTC is 07:45, the form in which the component holds a
  // time of day.
  const control = await abrir(dayjs.utc(7.75 * 3_600_000), 'time');
  expect(campo.value).toBe('7:45');
  // Only the last text is complete: with its zero added, "7:30" becomes "07:30" and fills the five
  // characters of the format. The earlier ones give the control null, yet must stay in the field.
  for (const texto of ['7:4', '7:', '7:3', '7:30']) {
    campo.value = texto;
    campo.dispatchEvent(new InputEvent('input', { inputType: 'insertText', bubbles: true }));
    expect(campo.value).toBe(texto);
  }
  expect(control.value?.toISOString()).toContain('T07:30');
});

it('takes a day and its time, one after the other', async () => {
  const control = await abrir(dayjs('2024-05-10T14:30'), 'datetime');
  expect(campo.value).toBe('10/05/2024, 14:30');
  // The day is chosen but the time is dismissed. Without a time the whole choice is dropped, so
  // the control keeps 10 May, 14:30.
  escolhas = ['12/05/2024', undefined];
  campo.click();
  await pagina.whenStable();
  expect(control.value?.format('DD HH:mm')).toBe('10 14:30');

  // The wheels answer in minutes since midnight: 7 * 60 + 45 = 465, added to the start of 12 May,
  // gives 07:45.
  escolhas = ['12/05/2024', 7 * 60 + 45];
  campo.click();
  await pagina.whenStable();
  expect(campo.value).toBe('12/05/2024, 07:45');
});

it('keeps what the back end has refused until the value changes', async () => {
  const control = await abrir(dayjs('2024-05-10'));
  control.setErrors({ customValidator: 'Sem agenda neste dia' });
  control.markAsTouched();
  await pagina.whenStable();
  expect(pagina.nativeElement.textContent).toContain('Sem agenda neste dia');

  // Setting a value makes Angular run the validators again, which replaces errors set by hand. 11
  // May lies within the limits, so none remain.
  control.setValue(dayjs('2024-05-11'));
  await pagina.whenStable();
  expect(control.valid).toBe(true);
});
