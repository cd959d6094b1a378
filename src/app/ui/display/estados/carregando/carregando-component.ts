import { Component, computed, input } from '@angular/core';

/**
 * The shape of what comes, while it comes: rows of a list, cards, or the fields of a record. Say so
 * many as will fit the screen.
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
}
