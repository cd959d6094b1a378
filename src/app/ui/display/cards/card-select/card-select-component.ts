/*
 * Draws one choice as a button around the content that the parent projects. The card keeps no
 * selection of its own: a tap only emits `select`, and the look changes when the parent passes new
 * `props`.
 */
import { Component, input, output } from '@angular/core';

export interface CardSelectProps {
  /**
   * Goes to the native button, which then gets no clicks, so `select` stays silent.
   */
  disabled?: boolean;
  /**
   * If missing, `aria-pressed` still reads "false", because `!!` keeps the attribute from
   * vanishing.
   */
  selecionado?: boolean;
}

/** A card for one choice among several. */
@Component({
  selector: 'card-select',
  template: `
    @let card = props();
    <button
      type="button"
      class="ui-row"
      [attr.aria-pressed]="!!card.selecionado"
      [disabled]="card.disabled"
      [class.selecionado]="card.selecionado"
      (click)="select.emit()"
    >
      <span class="ui-row-text"><ng-content /></span>
      @if (card.selecionado) {
        <i class="fas fa-check-circle" aria-hidden="true"></i>
      }
    </button>
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      --marca: var(--border-control);

      position: relative;
      padding-inline-start: var(--space-6);
      border-radius: var(--radius-card);
    }

    button::before {
      position: absolute;
      inset: 14px auto 14px 10px;
      width: 4px;
      border-radius: var(--radius-round);
      background: var(--marca);
      content: '';
    }

    button > i:last-child {
      color: var(--marca);
      font-size: 24px;
    }

    .selecionado {
      --marca: var(--brand);

      background: var(--brand-soft);
    }

    button:focus-visible {
      box-shadow: var(--focus-ring);
    }
  `,
})
export class CardSelectComponent {
  /**
   * The default holds only while nothing is bound. A bound object replaces it whole, without
   * merging.
   */
  readonly props = input<CardSelectProps>({ disabled: false, selecionado: false });
  readonly select = output();
}
