/*
 * Draws a button with an icon and a title, and tells the parent about a click by emitting that
 * title. The icon class has two uses: it draws the icon, and `linhaDoProduto` derives the host's
 * `line` attribute from it. Projected content stands below the button, outside it, so a click
 * there emits nothing.
 */
import { Component, booleanAttribute, computed, input, output } from '@angular/core';

import { linhaDoProduto } from '#ui/display/linha-do-produto';

/**
 * The title is both the visible text and the value that a click emits. Two cards with the same
 * title can't be told apart by the event.
 */
export interface ProductCardContent {
  title: string;
  icon: string;
}

/** A button that opens one product line, in the line's colours. */
@Component({
  selector: 'produtos-product-card',
  template: `
    <button type="button" class="ui-row" (click)="selectItem.emit({ card: cardContent().title })">
      <span class="ui-blob"
        ><i class="fal" aria-hidden="true" [class]="cardContent().icon"></i
      ></span>
      <span class="ui-row-text">{{ cardContent().title }}</span>
      @if (cartaoBloqueado()) {
        <span class="ui-badge is-warning">
          <i class="fal fa-exclamation-circle" aria-hidden="true"></i>Atualizar
        </span>
      }
      @if (exibirChevronRight()) {
        <i class="fal fa-chevron-right" aria-hidden="true"></i>
      }
    </button>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
    }

    .ui-row {
      min-height: 76px;
      border-radius: var(--radius-card);
      background: var(--line-soft);
      color: var(--line-ink);
      font: var(--type-heading);

      > i:last-child {
        color: inherit;
      }
    }
  `,
  host: { '[attr.line]': 'linha()' },
})
export class ProdutosProductCardComponent {
  readonly cardContent = input.required<ProductCardContent>();
  /**
   * Because of `booleanAttribute`, the bare attribute counts as true and the text "false" as
   * false.
   */
  readonly exibirChevronRight = input(true, { transform: booleanAttribute });
  /** Shows that the member card is blocked until the member updates their personal data. */
  readonly cartaoBloqueado = input(false, { transform: booleanAttribute });

  /**
   * Also emits while `cartaoBloqueado` is set: the badge doesn't disable the button, so the parent
   * decides what a blocked card does.
   */
  readonly selectItem = output<{ card: string }>();

  protected readonly linha = computed(() => linhaDoProduto(this.cardContent().icon));
}
