import { DestroyRef, Directive, inject, output } from '@angular/core';

const ESPERA = 1300;
/** How far the finger may move during a press, in px: no finger lies quite still. */
const TOLERANCIA = 10;

/**
 * Ignores the click that the browser sends when the finger is lifted after a long press. The finger may lie on
 * the backdrop of what the press has opened: the click would close it.
 */
function ignorarToqueFinal(): void {
  const fim = new AbortController();
  const opcoes = { capture: true, signal: fim.signal };
  // Stop waiting soon: some phones send no click after a long press.
  const desistir = () => setTimeout(() => fim.abort(), 300);
  addEventListener('pointerup', desistir, opcoes);
  addEventListener('pointercancel', desistir, opcoes);
  addEventListener(
    'click',
    (evento) => {
      fim.abort();
      evento.preventDefault();
      evento.stopPropagation();
    },
    opcoes,
  );
}

/**
 * Emits after a long press: `<div (segurar)="abrirOpcoes()">`. Lifting the finger then doesn't count as a tap.
 * Some people can't hold a finger still: always offer a button for the same.
 */
@Directive({
  selector: '[segurar]',
  host: {
    '(pointerdown)': 'comecar($event)',
    '(pointermove)': 'mover($event)',
    '(pointerup)': 'parar()',
    '(pointercancel)': 'parar()',
    '(pointerleave)': 'parar()',
    // Some phones send this event for a long press, and browsers for a click with the right mouse button.
    '(contextmenu)': 'abrir($event)',
    style: '-webkit-touch-callout: none; -webkit-user-select: none; user-select: none',
  },
})
export class SegurarDirective {
  readonly segurar = output();

  private inicio?: { x: number; y: number };
  private espera?: ReturnType<typeof setTimeout>;
  private segurou = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.parar());
  }

  protected comecar({ clientX: x, clientY: y, button }: PointerEvent): void {
    this.parar();
    this.segurou = false;
    if (button) return;
    this.inicio = { x, y };
    this.espera = setTimeout(() => this.emitir(), ESPERA);
  }

  protected mover({ clientX, clientY }: PointerEvent): void {
    if (!this.inicio) return;
    const { x, y } = this.inicio;
    if (Math.hypot(clientX - x, clientY - y) > TOLERANCIA) this.parar();
  }

  protected parar(): void {
    clearTimeout(this.espera);
    this.inicio = undefined;
  }

  protected abrir(evento: Event): void {
    evento.preventDefault();
    // Phones send this event after half a second already. Ignore it while the finger is down: the timer
    // decides.
    if (!this.inicio && !this.segurou) this.segurar.emit();
  }

  private emitir(): void {
    this.segurou = true;
    ignorarToqueFinal();
    this.parar();
    this.segurar.emit();
  }
}
