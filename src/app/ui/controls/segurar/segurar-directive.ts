import { DestroyRef, Directive, inject, output } from '@angular/core';

const ESPERA = 1300;
/** A finger never lies still. */
const TOLERANCIA = 10;

/**
 * Ignores the tap with which a long press ends, wherever it lands: the finger may lie on what the
 * press has opened, whose backdrop would close it.
 */
function ignorarToqueFinal(): void {
  const fim = new AbortController();
  const opcoes = { capture: true, signal: fim.signal };
  // Some phones send no tap at all.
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
 * A long press: `<div (segurar)="abrirOpcoes()">`. The tap that ends it does nothing more. Not
 * everybody can hold a finger still: offer the same with a button.
 */
@Directive({
  selector: '[segurar]',
  host: {
    '(pointerdown)': 'comecar($event)',
    '(pointermove)': 'mover($event)',
    '(pointerup)': 'parar()',
    '(pointercancel)': 'parar()',
    '(pointerleave)': 'parar()',
    // What some phones and the right mouse button make of it.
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
    // Phones send it while the finger lies there, long before the press counts.
    if (!this.inicio && !this.segurou) this.segurar.emit();
  }

  private emitir(): void {
    this.segurou = true;
    ignorarToqueFinal();
    this.parar();
    this.segurar.emit();
  }
}
