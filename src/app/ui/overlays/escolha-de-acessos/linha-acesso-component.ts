/*
 * Draws one shortcut as its icon, its name and a round button, followed by whatever the parent
 * puts between the tags. The row keeps no state of its own: `acao` picks the button's icon and
 * spoken name, and a click only emits `mudar`. The parent therefore has to change its list and
 * pass the new inputs down.
 */
import { Component, input, output } from '@angular/core';

import type { Secao } from '#core/models/secao';
import { IconeAcessoComponent } from '#ui/display/icone-acesso/icone-acesso-component';

/** A row with one shortcut, and a button that adds or removes it. */
@Component({
  selector: 'app-linha-acesso',
  imports: [IconeAcessoComponent],
  template: `
    <app-icone-acesso [acesso]="acesso()" />
    <span class="ui-row-text ui-row-title">{{ acesso().nome }}</span>
    <button
      type="button"
      class="ui-icon-button"
      [class.ui-stretched]="acao() === 'Adicionar'"
      [attr.aria-label]="acao() + ' ' + acesso().nome"
      (click)="mudar.emit($event)"
    >
      <i
        aria-hidden="true"
        [class]="acao() === 'Adicionar' ? 'fal fa-plus-circle' : 'fal fa-minus-circle'"
      ></i>
    </button>
    <ng-content />
  `,
  styles: `
    :host {
      position: relative;
      padding-block: var(--space-1);
      padding-inline-end: var(--space-1);
      hyphens: auto;
    }

    app-icone-acesso,
    button {
      color: var(--brand);
    }

    /* Reaches over the row, and has its corners. */
    button.ui-stretched {
      position: static;

      &,
      &::after {
        border-radius: inherit;
      }

      &:focus-visible {
        box-shadow: none;
      }
    }
  `,
  host: { class: 'ui-row' },
})
export class LinhaAcessoComponent {
  readonly acesso = input.required<Secao>();
  /**
   * Part of the spoken label as well: a shortcut named "Vida" gives "Adicionar Vida". Only
   * 'Adicionar' stretches the button over the row.
   */
  readonly acao = input.required<'Adicionar' | 'Remover'>();
  /**
   * Carries the click event, not the shortcut, so the parent's handler must know which row it is
   * bound to.
   */
  readonly mudar = output<Event>();
}
