/*
 * Checks which option the segment chooses when its options arrive, and what it reports to the form
 * on a tap. Each test calls `abrir`, which mounts a new `Pagina`, records the control's changes in
 * `valores` and lets the component's wait pass on fake timers. The tests then compare the option
 * marked on screen with the recorded values. `fixture`, `pagina` and `valores` are shared, and
 * each call of `abrir` replaces them.
 */
import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { CustomSegmentComponent, type OpcaoDeSegmento } from './custom-segment-component';

@Component({
  imports: [CustomSegmentComponent, ReactiveFormsModule],
  template: `<custom-segment
    [formControl]="control"
    [options]="options()"
    [ignore-default-segment]="ignorar"
  />`,
})
class Pagina {
  /**
   * A string, while the options hold numbers: the component compares both as text, so '2' marks
   * option B.
   */
  readonly control = new FormControl<unknown>('2');
  readonly options = signal<OpcaoDeSegmento[]>([
    { value: 1, label: 'A' },
    { value: 2, label: 'B' },
    { value: 3, label: 'C' },
  ]);
  ignorar = false;
}

let fixture: ComponentFixture<Pagina>;
let pagina: Pagina;
let valores: unknown[];
/**
 * Gives undefined if no option is checked, since the optional chaining skips the rest of the line.
 */
const marcada = () =>
  fixture.nativeElement.querySelector(':checked')?.parentElement.textContent.trim();

/**
 * `mudar` runs before the first change detection, so the component sees the altered page from the
 * start. The subscription must also come first, or a value chosen automatically could be missed.
 * The 150 ms exceed the component's wait of 100 ms.
 */
async function abrir(mudar?: (pagina: Pagina) => void): Promise<void> {
  fixture = TestBed.createComponent(Pagina);
  pagina = fixture.componentInstance;
  mudar?.(pagina);
  valores = [];
  pagina.control.valueChanges.subscribe((valor) => valores.push(valor));
  fixture.detectChanges();
  await vi.advanceTimersByTimeAsync(150);
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

// The control holds '2' each time, yet C wins by its `selected` and A by being first. Without
// options nothing is chosen, so the form receives no value.
it('chooses the selected option, else the first, whatever the form holds', async () => {
  await abrir((pagina) => (pagina.options()[2].selected = true));
  expect([marcada(), valores]).toEqual(['C', [3]]);
  await abrir();
  expect([marcada(), valores]).toEqual(['A', [1]]);
  await abrir((pagina) => pagina.options.set([]));
  expect(valores).toEqual([]);
});

it('only marks what the form holds, when told so, and reports every tap', async () => {
  await abrir((pagina) => (pagina.ignorar = true));
  expect([marcada(), valores]).toEqual(['B', []]);

  const opcao = fixture.nativeElement.querySelectorAll('label')[2];
  opcao.click();
  opcao.click();
  // The second tap changes nothing on screen but is still reported, so 3 appears twice.
  expect(valores).toEqual([3, 3]);
  expect(pagina.options().map(({ selected }) => selected)).toEqual([false, false, true]);
});

it('keeps the choice when a page gives the same options anew', async () => {
  await abrir();
  fixture.nativeElement.querySelectorAll('label')[1].click();
  // The copies leave out `selected`, so only the component's memory of an earlier choice keeps B.
  // Without it, the first option would be chosen again and `valores` would end in another 1.
  pagina.options.update((opcoes) => opcoes.map(({ value, label }) => ({ value, label })));
  fixture.detectChanges();
  await vi.advanceTimersByTimeAsync(1000);
  expect([marcada(), valores]).toEqual(['B', [1, 2]]);
});
