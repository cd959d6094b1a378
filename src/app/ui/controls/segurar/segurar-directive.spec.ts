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
  ['a long press, and not the tap that ends it', 1400, 0, ['segurou']],
  ['a tap', 100, 0, ['tocou']],
  ['a tap by a slow finger, though the phone calls it a press', 800, 0, ['tocou']],
  ['a finger that scrolls, as no press', 1400, 40, ['tocou']],
])('tells %s', (_, duracao, deslocamento, esperado) => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Pagina);
  fixture.detectChanges();
  const botao = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  const evento = (tipo: string, clientY = 0) =>
    botao.dispatchEvent(new MouseEvent(tipo, { bubbles: true, cancelable: true, clientY }));

  evento('pointerdown');
  evento('pointermove', deslocamento);
  vi.advanceTimersByTime(Math.min(duracao, 500));
  // Some phones send a `contextmenu` event after half a second.
  if (duracao > 500 && !deslocamento) evento('contextmenu');
  vi.advanceTimersByTime(Math.max(duracao - 500, 0));
  evento('pointerup');
  botao.click();
  expect(fixture.componentInstance.feito.mock.calls.flat()).toEqual(esperado);
});

it('keeps the tap that ends a long press from what has opened above, and only that one', () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(Pagina);
  fixture.detectChanges();
  const elemento = (fixture.nativeElement as HTMLElement).querySelector('div')!;
  const fundo = document.body.appendChild(document.createElement('div'));
  const fechar = vi.fn();
  fundo.addEventListener('click', fechar);
  const segurar = () => {
    elemento.dispatchEvent(new MouseEvent('pointerdown', { bubbles: true }));
    vi.advanceTimersByTime(1400);
    elemento.dispatchEvent(new MouseEvent('pointerup', { bubbles: true }));
  };

  segurar();
  fundo.click();
  expect(fechar).not.toHaveBeenCalled();
  fundo.click();
  expect(fechar).toHaveBeenCalledTimes(1);

  // On a phone that sends no tap after a long press, the next tap is a new one.
  segurar();
  vi.advanceTimersByTime(1000);
  fundo.click();
  expect(fechar).toHaveBeenCalledTimes(2);
  fundo.remove();
});
