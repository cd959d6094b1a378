import {
  Component,
  DestroyRef,
  type ElementRef,
  ViewEncapsulation,
  afterNextRender,
  computed,
  effect,
  inject,
  input,
  numberAttribute,
  untracked,
  viewChild,
} from '@angular/core';

import type { ScrollPickerItem } from '#core/models/scroll-picker-item';
import { ControleBase } from '#ui/controls/campo/controle-base';
import { ScrollPickerWheel } from './scroll-picker-wheel';

const PASSOS: Record<string, number | undefined> = {
  ArrowDown: 1,
  ArrowUp: -1,
  PageDown: 10,
  PageUp: -10,
};
/** A letter typed after a longer pause than this, in milliseconds, begins a new search. */
const PAUSA = 1000;

/**
 * A wheel on which one entry of `source` is chosen. It begins with the form's value, or else with the first
 * entry. For keyboards and screen readers it is a slider: it takes the arrow keys, Home and End, and the first
 * letters or digits of an entry ("1990").
 */
@Component({
  selector: 'single-scroll-picker',
  templateUrl: './single-scroll-picker-component.html',
  styleUrl: './single-scroll-picker-component.scss',
  // `ScrollPickerWheel` creates elements without Angular's style attributes: encapsulated styles wouldn't reach
  // them.
  encapsulation: ViewEncapsulation.None,
  host: {
    '[style.--size]': 'size()',
    '[class.is-disabled]': 'desativado()',
    '(pointerdown)': 'esquecerDigitado()',
    '(click)': 'focar()',
  },
})
export class SingleScrollPickerComponent extends ControleBase<unknown> {
  /** The name of the wheel for screen readers. */
  readonly label = input<string | null>();
  /** The width of the wheel, as a multiple of the usual one. */
  readonly size = input(1, { transform: numberAttribute });
  readonly source = input<readonly ScrollPickerItem[]>([]);
  readonly type = input<'normal' | 'infinite'>('normal');

  private readonly picker = viewChild.required<ElementRef<HTMLElement>>('picker');
  private roda?: ScrollPickerWheel;
  private procura = { texto: '', hora: 0 };
  /**
   * What the member has typed. It is looked for again when `source` changes: "29", typed for February, is
   * chosen once the year is a leap year. Turning the wheel clears it.
   */
  private digitado = '';

  protected readonly posicao = computed(() =>
    this.source().findIndex(({ value }) => value === this.valor()),
  );
  protected readonly texto = computed(() => this.source()[this.posicao()]?.text ?? '');
  /** The longest entry: it gives the column its width. */
  protected readonly maisLongo = computed(() =>
    this.source().reduce((longo, { text }) => (text.length > longo.length ? text : longo), ''),
  );

  constructor() {
    super();
    afterNextRender(() => {
      this.roda = new ScrollPickerWheel({
        el: this.picker().nativeElement,
        type: this.type(),
        count: 10,
        source: this.source(),
        value: this.valor(),
        onChange: ({ value }) => {
          if (value !== this.valor()) this.mudar(value);
        },
      });
    });
    effect(() => {
      const source = this.source();
      untracked(() => {
        this.roda?.updateSource(source);
        this.girarAoDigitado();
      });
    });
    effect(() => {
      const valor = this.valor();
      if (this.posicao() >= 0 && valor !== this.roda?.value) this.roda?.select(valor);
    });
    inject(DestroyRef).onDestroy(() => this.roda?.destroy());
  }

  /**
   * Focuses the slider after a mouse click, so that digits can be typed. Taps with a finger send no click here.
   */
  protected focar(): void {
    this.picker().nativeElement.querySelector('input')?.focus();
  }

  protected teclar(evento: KeyboardEvent): void {
    const passo = PASSOS[evento.key];
    if (passo) this.irPara(this.posicao() + passo);
    else if (/^[\p{L}\d]$/u.test(evento.key)) this.procurar(evento.key);
    else return;
    evento.preventDefault();
  }

  protected irPara(posicao: number): void {
    const { length } = this.source();
    if (!length) return;
    this.esquecerDigitado();
    const ate = Math.max(0, Math.min(length - 1, posicao));
    const volta = ((posicao % length) + length) % length;
    const indice = this.type() === 'infinite' ? volta : ate;
    this.roda?.select(this.source()[indice].value);
  }

  private procurar(letra: string): void {
    const agora = performance.now();
    const inicio = agora - this.procura.hora < PAUSA ? this.procura.texto : '';
    this.procura = { texto: inicio + letra.toLowerCase(), hora: agora };
    this.digitado = this.procura.texto;
    this.girarAoDigitado();
  }

  protected esquecerDigitado(): void {
    this.digitado = '';
  }

  private girarAoDigitado(): void {
    const achada = this.source().find(({ text }) =>
      // Without its zero, too: "5" finds "05".
      [text, text.replace(/^0+/, '')].some((texto) =>
        texto.toLowerCase().startsWith(this.digitado),
      ),
    );
    if (this.digitado && achada) this.roda?.select(achada.value);
  }
}
