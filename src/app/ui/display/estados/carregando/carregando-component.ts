import { Component, computed, input } from '@angular/core';

import { deixarLivreDurante } from '#core/http/loader-service';
import { estaAVista } from '#core/navigation/ao-voltar';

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
  host: { role: 'status', '[class]': 'forma()' },
})
export class CarregandoComponent {
  readonly forma = input<'lista' | 'cartoes' | 'campos'>('lista');
  readonly quantidade = input(4);

  protected readonly linhas = computed(() =>
    Array.from({ length: this.quantidade() }, (_, i) => i),
  );

  constructor() {
    deixarLivreDurante(estaAVista());
  }
}
