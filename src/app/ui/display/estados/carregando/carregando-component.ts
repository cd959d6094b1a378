import { Component, DestroyRef, computed, inject, input } from '@angular/core';

import { deixarLivreDurante } from '#core/http/loader-service';
import { estaAVista } from '#core/navigation/ao-voltar';

/** How long the loading sign stays invisible, in ms: content that comes at once needs none. */
const ATRASO = 150;

/** When the present wait began, and when the last loading sign disappeared. */
let desde = 0;
let ate = -Infinity;

/**
 * A loading sign in the shape of the content to come: rows of a list, cards, or the fields of a record.
 * `quantidade` should fill the screen. While it is visible, the loading sign that covers the whole page isn't
 * shown.
 */
@Component({
  selector: 'app-carregando',
  template: `
    <span class="ui-hidden">Carregando</span>
    @for (linha of linhas(); track linha) {
      <span class="peca" aria-hidden="true"><i></i><i></i></span>
    }
  `,
  styleUrl: './carregando-component.scss',
  host: { role: 'status', '[class]': 'forma()', '[style.animation-delay.ms]': 'atraso' },
})
export class CarregandoComponent {
  readonly forma = input<'lista' | 'cartoes' | 'campos'>('lista');
  readonly quantidade = input(4);

  /**
   * Delay in ms before the sign appears. If another one has only just disappeared, the new one continues its
   * animation: otherwise the page would be white in between.
   */
  protected readonly atraso: number;

  protected readonly linhas = computed(() =>
    Array.from({ length: this.quantidade() }, (_, i) => i),
  );

  constructor() {
    deixarLivreDurante(estaAVista());
    const agora = performance.now();
    if (agora - ate > 300) desde = agora;
    this.atraso = ATRASO - (agora - desde);
    inject(DestroyRef).onDestroy(() => (ate = performance.now()));
  }
}
