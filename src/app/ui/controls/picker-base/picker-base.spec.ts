/*
 * Runs four picker directives on one page whose elements share a single form control, with a fake
 * modal service in place of real modals. A test first calls `abrir`, which builds the page with a
 * start value and a config, and then `escolher`, which sets the answer of the modal and taps an
 * element. The fake keeps the props it was opened with, so a test can check what went into the
 * modal as well as what came back into the control. This state lives in module variables, so
 * `escolher` needs a page that `abrir` has made before.
 */
import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { ModalService } from '#core/overlays/modal-service';
import { CalendarioPickerDirective } from '#ui/controls/calendario-picker/calendario-picker-directive';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { DateScrollPickerDirective } from '#ui/controls/date-scroll-picker/date-scroll-picker-directive';
import {
  type GenericScrollPickerConfig,
  GenericScrollPickerDirective,
} from '#ui/controls/generic-scroll-picker/generic-scroll-picker-directive';
import { TimeScrollPickerDirective } from '#ui/controls/time-scroll-picker/time-scroll-picker-directive';

/** The props with which the modal was last opened, and the value that it closes with. */
let aberto: Record<string, unknown>;
/**
 * Undefined stands for a modal that was closed without a choice.
 */
let resultado: unknown;
/**
 * One mock stands in for the three methods of the service, so its call count covers every kind of
 * picker on the page.
 */
const apresentar = vi.fn(async (props: Record<string, unknown>) => {
  aberto = props;
  return { onWillDismiss: async () => ({ data: resultado }) };
});

@Component({
  imports: [
    CalendarioPickerDirective,
    CustomInputComponent,
    DateScrollPickerDirective,
    GenericScrollPickerDirective,
    ReactiveFormsModule,
    TimeScrollPickerDirective,
  ],
  template: `
    <div
      id="generico"
      genericScrollPicker
      [config]="config()"
      [formControl]="control"
      (change)="ouvido = $event"
    ></div>
    <button id="hora" timeScrollPicker [showSeconds]="false" [formControl]="control">Hora</button>
    <button id="data" dateScrollPicker doNotAllowFutureDate [formControl]="control">Data</button>
    <custom-input
      id="dia"
      selectable
      showClearItemButton
      calendarioPicker
      [config]="{ initialValueFormat: 'YYYY-MM-DD' }"
      [formControl]="control"
    />
  `,
})
class Pagina {
  readonly config = signal<GenericScrollPickerConfig>({});
  control = new FormControl('');
  /**
   * Takes whatever `(change)` delivers. A native event would land here as an object, so comparing
   * this with a string also shows that the directive emits the value itself.
   */
  ouvido?: string;
}

let pagina: ComponentFixture<Pagina>;

async function abrir(valor: string, config: GenericScrollPickerConfig = {}): Promise<FormControl> {
  TestBed.configureTestingModule({
    providers: [
      {
        provide: ModalService,
        useValue: {
          showModalScrollPicker: apresentar,
          showModalDateScrollPicker: apresentar,
          showModalCalendarioPicker: apresentar,
        },
      },
    ],
  });
  pagina = TestBed.createComponent(Pagina);
  // The control and the config are replaced before the first render, so the directives never bind
  // to the empty control from the field initializer.
  pagina.componentInstance.control = new FormControl(valor);
  pagina.componentInstance.config.set(config);
  await pagina.whenStable();
  return pagina.componentInstance.control;
}

async function escolher(seletor: string, escolha: unknown): Promise<void> {
  // Must be set before the tap: the fake reads it when the picker asks how the modal was
  // dismissed.
  resultado = escolha;
  pagina.nativeElement.querySelector(seletor).click();
  // The choice travels through several promises, so the control can't be checked right after the
  // click.
  await pagina.whenStable();
}

/**
 * Wheels that a test leaves out are null rather than missing.
 */
const colunas = (primeiro: unknown, segundo: unknown = null, terceiro: unknown = null) => ({
  valueFirstColumn: primeiro,
  valueSecondColumn: segundo,
  valueThirdColumn: terceiro,
});

// With "." and the third wheel switched off, 1 and 75 give "1.75", while 1 and 0 give plain "1": a
// second wheel at zero is dropped together with its separator. An empty config writes the first
// wheel alone.
it.each<[GenericScrollPickerConfig, unknown[], string]>([
  [{ separador1: '.', useThirdColumnInValue: false }, [1, 75, 'm'], '1.75'],
  [{ separador1: '.', useThirdColumnInValue: false }, [1, 0, 'm'], '1'],
  [{}, [42], '42'],
  [{ separador1: '/', separador2: ' ' }, ['a', 'b', 'c'], 'a/b c'],
])('joins the wheels as %j says', async (config, [primeiro, segundo, terceiro], valor) => {
  const control = await abrir('', config);
  await escolher('#generico', colunas(primeiro, segundo, terceiro));
  expect([control.value, pagina.componentInstance.ouvido]).toEqual([valor, valor]);
});

it('opens the wheels where the last choice has ended', async () => {
  await abrir('', { initialValueFirstColumn: 10 });
  await escolher('#generico', colunas(42));
  // Opens the modal once more just to record its props. The 42 chosen before must win over the 10
  // from the config.
  await escolher('#generico', undefined);
  expect(aberto['initialValueFirstColumn']).toBe(42);
});

it('reads and writes times as they are shown', async () => {
  const control = await abrir('8:5');
  // "8:5" has to reach the wheels padded, as "08" and "05", yet closing without a choice must
  // leave the control as it was, unpadded.
  await escolher('#hora', undefined);
  expect([aberto['initialValueFirstColumn'], aberto['initialValueSecondColumn']]).toEqual([
    '08',
    '05',
  ]);
  expect(control.value).toBe('8:5');
  await escolher('#hora', colunas('07', '45'));
  expect(control.value).toBe('07:45');
});

it('offers dates until today alone', async () => {
  const control = await abrir('05/03/1990');
  await escolher('#data', '06/04/1991');
  expect(aberto).toMatchObject({ initialValue: '05/03/1990', initialValueFormat: 'DD/MM/YYYY' });
  // Compared by calendar day, since the time of day differs between the two dates.
  expect(new Date(aberto['maxValue'] as Date).toDateString()).toBe(new Date().toDateString());
  expect(control.value).toBe('06/04/1991');
});

it('shows the day in a text field, which can be emptied', async () => {
  const control = await abrir('2024-05-10');
  const campo = pagina.nativeElement.querySelector('custom-input');
  expect(campo.textContent).toContain('10/05/2024');

  // The control starts as YYYY-MM-DD but takes the choice as the modal gives it, DD/MM/YYYY. The
  // field must show both forms correctly.
  await escolher('custom-input .ui-field-value', '12/05/2024');
  // `getDate` uses local time. A date parsed as midnight UTC would give 9 in time zones west of
  // Greenwich.
  expect(new Date(aberto['initialValue'] as Date).getDate()).toBe(10);
  expect([control.value, campo.textContent.trim()]).toEqual(['12/05/2024', '12/05/2024']);

  campo.querySelector('[aria-label=Limpar]').click();
  await pagina.whenStable();
  // Emptying writes null, not an empty string.
  expect([control.value, campo.textContent.trim()]).toEqual([null, '']);
});

it('opens one modal for two taps, by keyboard too, and none while it is disabled', async () => {
  const control = await abrir('');
  // Drops the calls that earlier tests made on the shared mock.
  apresentar.mockClear();
  const elemento: HTMLElement = pagina.nativeElement.querySelector('#generico');
  expect([elemento.role, elemento.tabIndex]).toEqual(['button', 0]);
  // Enter and the click follow each other without waiting, so the second arrives while the first
  // opening is still under way.
  elemento.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
  elemento.click();
  await pagina.whenStable();
  expect(apresentar).toHaveBeenCalledOnce();

  control.disable();
  // A disabled `div` still receives clicks, so it is `abrir` in the directive that has to return
  // before it asks for a modal.
  elemento.click();
  expect(apresentar).toHaveBeenCalledOnce();
});
