/*
 * Checks which wheels the number field opens and what text it shows. `abrir` sets the inputs,
 * clicks the button and returns the text, while a fake modal service keeps the configuration it
 * was given in `aberto`. The tests then read the wheels from there, so `abrir` has to come first.
 */
import { TestBed } from '@angular/core/testing';

import type { RodasConfig } from '#core/models/rodas-config';
import { ModalService } from '#core/overlays/modal-service';
import { MinmaxInputComponent } from './minmax-input-component';

let aberto: RodasConfig;

async function abrir(entradas: Record<string, unknown>) {
  const presentModal = async (config: RodasConfig) => {
    aberto = config;
    // Closes without a choice, so the field keeps its value.
    return { onWillDismiss: async () => ({ data: undefined }) };
  };
  TestBed.configureTestingModule({
    providers: [{ provide: ModalService, useValue: { presentModal } }],
  });
  const campo = TestBed.createComponent(MinmaxInputComponent);
  for (const [nome, valor] of Object.entries(entradas)) campo.componentRef.setInput(nome, valor);
  await campo.whenStable();
  campo.nativeElement.querySelector('button').click();
  return campo.componentInstance.texto();
}

/** Describes each wheel by its first and last entry and its unit: "0 a 9". */
const rodas = () =>
  aberto
    .rodas(aberto.valores)
    .map(({ itens, sufixo = '' }) => `${itens[0].text} a ${itens.at(-1)?.text}${sufixo}`);

// The scale 111.1 gives four wheels. 72.5 is written as 0725, so they start at 0, 70, 2 and 0.5;
// the first one ends at 3, the first digit of the maximum 300.
it.each([
  [{ scale: 0.5, max: 2, suffix: 'l' }, ['0 a 2l'], [null]],
  [{ scale: 0.1, max: 1, value: 0.3 }, ['0 a 1'], [0.3]],
  [{ scale: 10, max: 900, default: 70 }, ['0 a 900'], [70]],
  [{ scale: 10, max: 900, default: 70, value: 0 }, ['0 a 900'], [0]],
  [{}, ['0 a 9'], [0]],
  [
    { scale: 111.1, max: 300, value: 72.5, suffix: 'kg' },
    ['0 a 3', '0 a 9', '0 a 9,', '0 a 9kg'],
    [0, 70, 2, 0.5],
  ],
])('offers with %j the wheels %j', async (entradas, esperadas, valores) => {
  await abrir(entradas);
  expect([rodas(), aberto.valores]).toEqual([esperadas, valores]);
});

it('adds up what the wheels show, without the rest of binary fractions', async () => {
  await abrir({ scale: 1.11 });
  expect(aberto.resultado?.([0, 0.1, 0.2])).toBe(0.3);
});

// Only numbers get the Brazilian format; a string is shown as it came.
it.each([
  [1072.5, '1.072,5'],
  ['72.5', '72.5'],
  [0, '0'],
  [null, ''],
])('shows %s as "%s"', async (value, texto) => expect(await abrir({ value })).toBe(texto));
