import { TestBed } from '@angular/core/testing';

import { SelectInputComponent } from '#ui/controls/select-input/select-input-component';
import { SelectInputPeriodoComponent, type TipoDePeriodo } from './select-input-periodo-component';

async function criar(entradas: Record<string, unknown>) {
  const fixture = TestBed.createComponent(SelectInputPeriodoComponent);
  for (const [nome, valor] of Object.entries(entradas)) fixture.componentRef.setInput(nome, valor);
  await fixture.whenStable();
  const lista = fixture.debugElement.children[0].componentInstance as SelectInputComponent;
  return { fixture, lista };
}

it.each<[TipoDePeriodo, string[], string]>([
  [
    'mesAno',
    ['Fevereiro/2024 202402', 'Janeiro/2024 202401', 'Dezembro/2023 202312'],
    'Março/2023',
  ],
  ['mes', ['Fevereiro 02', 'Janeiro 01', 'Dezembro 12'], 'Março'],
  ['ano', ['2024 2024', '2023 2023', '2022 2022'], '2013'],
])('lists each "%s" from the latest one back', async (type, primeiros, ultimo) => {
  const { lista } = await criar({ type, periodoInicial: { mes: 1, ano: 2024 } });
  const periodos = lista.items() as { label: string; periodo: string }[];
  expect(periodos.slice(0, 3).map(({ label, periodo }) => `${label} ${periodo}`)).toEqual(
    primeiros,
  );
  expect([periodos.length, periodos[11].label]).toEqual([12, ultimo]);
  expect(lista.itemSelected()).toEqual(periodos[0]);
});

it('goes back six years, and no further', async () => {
  const { fixture, lista } = await criar({ type: 'mesAno' });
  for (let vez = 0; vez < 8; vez++) lista.loadMore.emit(true);
  await fixture.whenStable();
  expect([lista.items()?.length, lista.loadComplete()]).toEqual([72, true]);
});

it("shows the page's choice, whose months count from 1", async () => {
  const { lista } = await criar({
    type: 'mesAno',
    periodoInicial: { mes: 5, ano: 2024 },
    itemSelected: { mes: '03', ano: 2024 },
  });
  expect(lista.itemSelected()).toEqual({ label: 'Março/2024', periodo: '202403' });
});
