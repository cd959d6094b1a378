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
/** Letters typed with a longer pause between them, in milliseconds, begin a new search. */
const PAUSA = 1000;

/**
 * A wheel from which one entry of `source` is chosen, its first one unless the form says otherwise.
 * For keyboards and screen readers it is a slider: arrows, Home and End, and what an entry begins
 * with ("1990").
 */
@Component({
  selector: 'single-scroll-picker',
  templateUrl: './single-scroll-picker-component.html',
  styleUrl: './single-scroll-picker-component.scss',
  // The wheel draws itself.
  encapsulation: ViewEncapsulation.None,
  host: {
    '[style.--size]': 'size()',
    '[class.is-disabled]': 'desativado()',
    '(pointerdown)': 'esquecerDigitado()',
    '(click)': 'focar()',
  },
})
export class SingleScrollPickerComponent extends ControleBase<unknown> {
  /** Read aloud. */
  readonly label = input<string | null>();
  /** How many times wider than usual. */
  readonly size = input(1, { transform: numberAttribute });
  readonly source = input<readonly ScrollPickerItem[]>([]);
  readonly type = input<'normal' | 'infinite'>('normal');

  private readonly picker = viewChild.required<ElementRef<HTMLElement>>('picker');
  private roda?: ScrollPickerWheel;
  private procura = { texto: '', hora: 0 };
  /** Holds until the wheel is turned another way: a 29 that February lacks is there in the next leap year. */
  private digitado = '';

  protected readonly posicao = computed(() =>
    this.source().findIndex(({ value }) => value === this.valor()),
  );
  protected readonly texto = computed(() => this.source()[this.posicao()]?.text ?? '');
  /** Makes the column wide enough for every entry. */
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

  /** After a click digits can be typed. A finger's taps are no clicks here, and move no focus. */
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
      // "5" finds "05".
      [text, text.replace(/^0+/, '')].some((texto) =>
        texto.toLowerCase().startsWith(this.digitado),
      ),
    );
    if (this.digitado && achada) this.roda?.select(achada.value);
  }
}
