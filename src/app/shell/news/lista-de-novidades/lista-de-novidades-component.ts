import { Component, input, output } from '@angular/core';

import { OrbelNewsCardComponent } from '../../../ui/display/widgets/orbel-news-card/orbel-news-card-component';
import type { Novidade } from '../novidade';

@Component({
  selector: 'app-lista-de-novidades',
  imports: [OrbelNewsCardComponent],
  template: `
    @for (novidade of novidades(); track novidade) {
      <orbel-news-card [card]="novidade" (click)="abrir.emit(novidade)" />
    }
    @for (lugar of esperas(); track lugar) {
      <orbel-news-card skeleton />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
    }

    /* Of a thousand items only those in sight are laid out and drawn. */
    orbel-news-card {
      flex: none;
      content-visibility: auto;
      contain-intrinsic-size: auto 112px;
    }
  `,
})
export class ListaDeNovidadesComponent {
  readonly novidades = input<readonly Novidade[]>([]);
  /** Places held for what still loads. */
  readonly esperas = input<readonly number[]>([]);

  readonly abrir = output<Novidade>();
}
