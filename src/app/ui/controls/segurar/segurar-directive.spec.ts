import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { SegurarDirective } from './segurar-directive';

@Component({
  imports: [SegurarDirective],
  template: `<div (segurar)="feito('segurou')"><button (click)="feito('tocou')">A</button></div>`,
})
class Pagina {
  readonly feito = vi.fn();
}

afterEach(() => vi.useRealTimers());

it.each([
  ['a long press, and not the tap that ends it', 600, 0, ['segurou']],
  ['a tap', 100, 0, ['tocou']],
  ['a finger that scrolls, as no press', 600, 40, ['tocou']],
])('tells %s', (_, duracao, deslocamento, esperado) => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Pagina);
  fixture.detectChanges();
  const botao = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  const evento = (tipo: string, clientY = 0) =>
    botao.dispatchEvent(new MouseEvent(tipo, { bubbles: true, cancelable: true, clientY }));

  evento('pointerdown');
  evento('pointermove', deslocamento);
  vi.advanceTimersByTime(duracao);
  // Some phones add this one.
  if (duracao > 500 && !deslocamento) evento('contextmenu');
  evento('pointerup');
  botao.click();
  expect(fixture.componentInstance.feito.mock.calls.flat()).toEqual(esperado);
});
