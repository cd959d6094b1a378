/*
 * Renders each card as a label around a native radio button and marks the one whose value equals
 * the current choice. That choice starts from the `value` input, is replaced by a tap, and starts
 * over when the input changes. A tap also emits the whole card, while the default choice of the
 * first card emits nothing.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';

import { idUnico } from '#core/text/id-unico';
import { conterEventos } from '#ui/controls/campo/conter-eventos';

export interface RadioCard<T = unknown> {
  /**
   * Identifies the card: it is compared with `===` and tracks the rows, so it should be unique in
   * the list.
   */
  value: T;
  titulo: string;
  descricao?: string | null;
  badgeText?: string | null;
}

/**
 * Radio buttons as cards, for a few choices that need an explanation. Until another is tapped, the first is
 * chosen.
 */
@Component({
  selector: 'app-radio-card-select',
  template: `
    @for (card of items(); track card.value) {
      <label class="ui-card" [class.is-selected]="card.value === selecionado()">
        <input
          type="radio"
          class="ui-mark"
          [name]="nome"
          [checked]="card.value === selecionado()"
          (click)="escolher(card)"
        />
        <span class="ui-row-text">
          @if (card.badgeText) {
            <span class="ui-badge">{{ card.badgeText }}</span>
          }
          <span class="ui-row-title">{{ card.titulo }}</span>
          @if (card.descricao) {
            <span class="ui-row-note">{{ card.descricao }}</span>
          }
        </span>
      </label>
    }
  `,
  styleUrl: './radio-card-select-component.scss',
  host: { role: 'radiogroup' },
})
export class RadioCardSelectComponent<T = unknown> {
  readonly items = input<readonly RadioCard<T>[] | null>([]);
  readonly value = input<unknown>();

  readonly change = output<RadioCard<T>>();

  /**
   * Shared by all radio buttons of this list, which makes them one group for the browser.
   */
  protected readonly nome = idUnico('cartoes');
  private readonly escolhido = linkedSignal(() => this.value());
  /**
   * Null and undefined fall back to the first card, whereas 0 or an empty string counts as a
   * choice.
   */
  protected readonly selecionado = computed(() => this.escolhido() ?? this.items()?.[0]?.value);

  constructor() {
    // The native `change` of a radio button bubbles, so a page listening to `(change)` would hear
    // it besides the output.
    conterEventos('change');
  }

  protected escolher(card: RadioCard<T>): void {
    this.escolhido.set(card.value);
    this.change.emit(card);
  }
}
