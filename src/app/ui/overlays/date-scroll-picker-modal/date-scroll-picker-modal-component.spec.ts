/*
 * Renders the date picker with a fake modal whose `dismiss` is a spy, moves the wheels through
 * their inputs and reads the text that the picker closes with. The clock stands at one day,
 * because the default date and the newest year come from today. `abrir` has to run first, as the
 * other helpers read the fixture that it stores.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import type { DateScrollPickerConfig } from '#core/models/date-scroll-picker-config';
import { DateScrollPickerModalComponent } from './date-scroll-picker-modal-component';

/**
 * Shared by all tests, which is why they look only at its last call.
 */
const dismiss = vi.fn();
let modal: ComponentFixture<DateScrollPickerModalComponent>;

async function abrir(props: DateScrollPickerConfig): Promise<void> {
  TestBed.configureTestingModule({
    providers: [{ provide: IonModalToken, useValue: { dismiss } }],
  });
  modal = TestBed.createComponent(DateScrollPickerModalComponent);
  modal.componentRef.setInput('props', props);
  await modal.whenStable();
}

/**
 * Finds a wheel by its accessible name: "Dia", "Mês" or "Ano".
 */
const roda = (nome: string): HTMLInputElement =>
  modal.nativeElement.querySelector(`input[aria-label="${nome}"]`);

/**
 * `posicao` is the place in the wheel from 0, not the value. In "Mês" 3 is April; in "Ano", which
 * starts with the newest, 1 is 2023.
 */
async function girar(nome: string, posicao: number): Promise<void> {
  const campo = roda(nome);
  campo.value = String(posicao);
  campo.dispatchEvent(new Event('input'));
  await modal.whenStable();
}

/**
 * The last button confirms and the first cancels. The result is read at once, without waiting for
 * a render.
 */
function selecionar(): string {
  modal.nativeElement.querySelector('ion-button:last-of-type').click();
  return dismiss.mock.lastCall?.[0];
}

/** The first and the last entry of a wheel. */
async function ofertas(nome: string): Promise<string> {
  // Turning is the only way to read an entry, so the wheel is left on its last one. Later calls in
  // a test build on that.
  const lidas = [];
  for (const posicao of [0, Number(roda(nome).max)]) {
    await girar(nome, posicao);
    lidas.push(roda(nome).getAttribute('aria-valuetext'));
  }
  return lidas.join(' a ');
}

beforeEach(() => {
  // Months count from 0 here: this is 20 May 2024, 15:00. Only `Date` is faked, so real timers
  // keep running for `whenStable`.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 4, 20, 15) });
  vi.stubGlobal('matchMedia', () => ({ matches: true }));
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

// In the row with 29/02/2000 only 2023 is offered, so the year moves to 2023, where February ends
// on the 28th.
it.each<[string, DateScrollPickerConfig, string]>([
  ['today', {}, '20/05/2024'],
  ['the given date', { initialValue: '05/03/1990' }, '05/03/1990'],
  ['the latest date', { maxValue: '15/03/2024' }, '15/03/2024'],
  ['today, where the given date is none', { initialValue: '31/02/2024' }, '20/05/2024'],
  [
    'the newest year, where the given one is not offered',
    { initialValue: '10/01/2031' },
    '10/01/2024',
  ],
  [
    'a day that exists, where the year is not offered',
    { initialValue: '29/02/2000', minValueYear: 2023, maxValue: '31/12/2023' },
    '28/02/2023',
  ],
  ['the month and year', { showDay: false }, '05/2024'],
  [
    'the year alone',
    { showDay: false, showMonth: false, initialValueFormat: 'YYYY', initialValue: '2012' },
    '2012',
  ],
])('closes with %s', async (_, props, texto) => {
  await abrir(props);
  expect(selecionar()).toBe(texto);
});

it('offers no day after the latest one', async () => {
  // The order of the checks matters. Reading "Mês" leaves it on March 2024, so the days end at 15.
  // Reading "Ano" leaves it on 2009, where the limit no longer applies, and December then has 31
  // days.
  await abrir({ maxValue: '15/03/2024', minValueYear: 2009, monthFormat: 'MMMM' });
  expect(await ofertas('Mês')).toBe('Janeiro a Março');
  expect(await ofertas('Dia')).toBe('01 a 15');
  expect(await ofertas('Ano')).toBe('2024 a 2009');
  expect(await ofertas('Mês')).toBe('Janeiro a Dezembro');
  expect(await ofertas('Dia')).toBe('01 a 31');
});

it.each([
  ['April', '31/01/2024', 'Mês', 3, '30/04/2024'],
  ['February', '31/01/2024', 'Mês', 1, '29/02/2024'],
  ['a common year', '29/02/2024', 'Ano', 1, '28/02/2023'],
])('goes back to the last day that %s has', async (_, initialValue, nome, posicao, texto) => {
  await abrir({ initialValue });
  await girar(nome, posicao);
  expect(selecionar()).toBe(texto);
});

it.each([
  ['is not offered yet', { initialValue: '10/02/2023' }],
  ['goes while the year is another one', { initialValue: '31/01/2023' }],
])('takes a typed day that %s', async (_, props) => {
  // The day is typed first. In February 2023 there is no 29, and from January 2023 it is lost once
  // the month is typed; the year 2024 has to bring it back.
  await abrir(props);
  for (const [nome, texto] of [
    ['Dia', '29'],
    ['Mês', '02'],
    ['Ano', '2024'],
  ]) {
    for (const key of texto) roda(nome).dispatchEvent(new KeyboardEvent('keydown', { key }));
    await modal.whenStable();
  }
  expect(selecionar()).toBe('29/02/2024');
});

it('closes with nothing when the member cancels', async () => {
  await abrir({});
  modal.nativeElement.querySelector('ion-button').click();
  expect(dismiss).toHaveBeenLastCalledWith(undefined);
});

it('gives a day that exists also to whoever taps at once', async () => {
  await abrir({ initialValue: '31/01/2000' });
  // Not awaited: the input event has fired, but nothing has been rendered when the button is
  // tapped. 31 January must still become 29 February.
  void girar('Mês', 1);
  expect(selecionar()).toBe('29/02/2000');
});
