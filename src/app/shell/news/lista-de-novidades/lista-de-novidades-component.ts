import { Component, computed, input, output } from '@angular/core';

import type { Novidade } from '#core/cms/novidade';
import { OrbelNewsCardComponent } from '#ui/display/widgets/orbel-news-card/orbel-news-card-component';

const POR_BLOCO = 20;

/**
 * Cards of news items. They stand in blocks, of which the browser lays out and draws only those in sight: so a
 * thousand items scroll as smoothly as ten.
 */
@Component({
  selector: 'app-lista-de-novidades',
  imports: [OrbelNewsCardComponent],
  template: `
    @for (bloco of blocos(); track $index) {
      <div>
        @for (novidade of bloco; track novidade) {
          <orbel-news-card [card]="novidade" (click)="abrir.emit(novidade)" />
        }
      </div>
    }
    @if (esperas().length) {
      <div>
        @for (lugar of esperas(); track lugar) {
          <orbel-news-card skeleton />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    div {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
      content-visibility: auto;
      contain-intrinsic-size: auto 2470px;
    }

    div + div {
      margin-top: var(--space-3);
    }

    /* The last one may hold fewer. */
    div:last-child {
      content-visibility: visible;
    }
  `,
})
export class ListaDeNovidadesComponent {
  readonly novidades = input<readonly Novidade[]>([]);
  /** Placeholders for items that are still loading. */
  readonly esperas = input<readonly number[]>([]);

  readonly abrir = output<Novidade>();

  protected readonly blocos = computed(() => {
    const todas = this.novidades();
    const quantos = Math.ceil(todas.length / POR_BLOCO);
    return Array.from({ length: quantos }, (_, i) =>
      todas.slice(i * POR_BLOCO, (i + 1) * POR_BLOCO),
    );
  });
}
