import { Component, DestroyRef, computed, inject, input } from '@angular/core';

import { deixarLivreDurante } from '#core/http/loader-service';
import { estaAVista } from '#core/navigation/ao-voltar';

/** In ms: what comes at once needs no sign that it is coming. */
const ATRASO = 150;

/** When the member's present wait began, and when its last sign went. */
let desde = 0;
let ate = -Infinity;

/**
 * The shape of what comes, while it comes: rows of a list, cards, or the fields of a record. Say so
 * many as will fit the screen. One sign is enough: the page stays free of the one that covers it.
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

  /** A second wait goes on where the first one was: the page doesn't turn white in between. */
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
