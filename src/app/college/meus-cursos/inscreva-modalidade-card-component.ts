/*
 * Shows one kind of course as a card with a link to its courses. The link is left out without an
 * id, since the route needs it as its last part. The name goes into the link's label because
 * several cards would otherwise all read 'Inscreva-se' to a screen reader; without a name, null
 * removes the attribute.
 */
import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';

import type { Modalidade } from '../curso';

/** Offers a kind of course, and leads to its courses. */
@Component({
  selector: 'fv-inscreva-modalidade-card',
  imports: [RouterLink],
  template: `
    @let modalidade = card();
    <span class="ui-blob"
      ><i aria-hidden="true" [class]="'fal ' + (modalidade.icon || 'fa-graduation-cap')"></i
    ></span>
    <div>
      <h3>{{ modalidade.name }}</h3>
      <p class="ui-small">{{ modalidade.descricaoSucinta }}</p>
      @if (modalidade.id) {
        <a
          class="ui-link ui-stretched"
          [attr.aria-label]="modalidade.name ? 'Inscreva-se: ' + modalidade.name : null"
          [routerLink]="['/faculdadevestra/cursos-por-modalidade', modalidade.id]"
        >
          Inscreva-se <i class="fal fa-chevron-right" aria-hidden="true"></i>
        </a>
      }
    </div>
  `,
  styles: `
    :host {
      flex-direction: row;
      gap: var(--space-3);
      padding: var(--space-4) var(--space-4) var(--space-1);
    }

    div {
      min-width: 0;
    }
  `,
  host: { class: 'ui-card is-line' },
})
export class InscrevaModalidadeCardComponent {
  /**
   * Only `id` decides on the link: a missing icon merely falls back to the graduation cap.
   */
  readonly card = input.required<Modalidade>();
}
