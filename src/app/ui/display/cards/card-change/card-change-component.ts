/*
 * Draws an optional picture, the page's own content and an optional button in one row. Everything
 * but the content comes from a single `props` object, and a tap on the button is reported through
 * `trocar`.
 */
import { Component, input, output } from '@angular/core';

export interface CardChangeProps {
  /**
   * Without an address the image is left out and the card gets extra space at its start.
   */
  urlImagem?: string | null;
  labelBotaoTroca?: string | null;
}

/**
 * A card that shows the chosen person or plan, with a button to change it. The page puts its own text inside.
 */
@Component({
  selector: 'card-change',
  template: `
    @let card = props();
    <div class="ui-select" [class.sem-avatar]="!card.urlImagem">
      @if (card.urlImagem) {
        <img class="ui-avatar" alt="" [src]="card.urlImagem" />
      }
      <div class="conteudo"><ng-content /></div>
      @if (card.labelBotaoTroca) {
        <button type="button" class="ui-link" (click)="trocar.emit('trocar')">
          {{ card.labelBotaoTroca }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    /* Large letters push the button below. */
    .ui-select {
      flex-wrap: wrap;
    }

    .sem-avatar {
      padding-inline-start: var(--space-4);
    }

    .conteudo {
      flex: 1 1 9rem;
      min-width: 0;
    }

    img {
      object-fit: cover;
    }
  `,
})
export class CardChangeComponent {
  /**
   * An object from the page replaces this default as a whole: if it lacks `labelBotaoTroca`, there
   * is no button.
   */
  readonly props = input<CardChangeProps>({ urlImagem: '', labelBotaoTroca: 'Trocar' });
  readonly trocar = output<'trocar'>();
}
