/*
 * Shows a header button and, while `aberto` is true, one row button for each item of `model`. A
 * tap on the header flips `aberto`, and `valores` turns a row's element into the texts of its
 * columns. A tap on a row emits the whole element, with the values that the row leaves out.
 */
import { Component, input, output, signal } from '@angular/core';

/**
 * The flags go by the position of a value in the row, not by the name of its property.
 */
export interface LinhaExpansivel<T = unknown> {
  element: T;
  hide1?: boolean;
  hide2?: boolean;
  hide3?: boolean;
  hide4?: boolean;
  hide5?: boolean;
  hide6?: boolean;
}

/**
 * Without items the header is disabled and has no chevron. A missing `ativo` counts as false and
 * mutes the colour, but the card can still be opened.
 */
export interface ListaExpansivel<T = unknown> {
  title?: string | null;
  subTitle?: string | null;
  ativo?: boolean;
  items?: LinhaExpansivel<T>[] | null;
}

/**
 * A card that opens at a tap and shows a table. Each row has up to six values of its element, and a tap chooses
 * it.
 */
@Component({
  selector: 'expandable-list-card',
  template: `
    @let lista = model();
    <section class="ui-card" [class.show]="aberto()" [class.inativo]="!lista.ativo">
      <button
        type="button"
        class="cabeca"
        [disabled]="!lista.items?.length"
        [attr.aria-expanded]="lista.items?.length ? aberto() : null"
        (click)="aberto.set(!aberto())"
      >
        <span class="ui-row-text">
          <span class="ui-row-title">{{ lista.title }}</span>
          <span class="ui-row-note">{{ lista.subTitle }}</span>
          <ng-content />
        </span>
        @if (lista.items?.length) {
          <i
            class="fal"
            aria-hidden="true"
            [class]="aberto() ? 'fa-chevron-up' : 'fa-chevron-down'"
          ></i>
        }
      </button>
      @if (aberto()) {
        @for (linha of lista.items; track $index) {
          <button type="button" class="ui-row" (click)="selecionar.emit(linha.element)">
            @for (valor of valores(linha); track $index) {
              <span>{{ valor }}</span>
            }
          </button>
        }
      }
    </section>
  `,
  styles: `
    .ui-card {
      gap: 2px;
      padding: 0;
      overflow: hidden;
    }

    .inativo {
      color: var(--text-muted);
    }

    .cabeca {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      min-height: 60px;
      padding: var(--space-3) var(--space-4);
    }

    .ui-row {
      flex-wrap: wrap;
      background: var(--surface-raised);
      box-shadow: inset 0 0 0 1px var(--surface-soft);
    }
  `,
})
export class ExpandableListCardComponent<T> {
  readonly model = input.required<ListaExpansivel<T>>();
  readonly selecionar = output<T>();

  protected readonly aberto = signal(false);

  /** The values of a row: the first six of the element that are texts or numbers, without hidden ones. */
  protected valores(linha: LinhaExpansivel<T>): unknown[] {
    const ocultos = [linha.hide1, linha.hide2, linha.hide3, linha.hide4, linha.hide5, linha.hide6];
    const { element } = linha;
    // The order of the properties decides the order of the columns. An element that isn't an
    // object is a single value.
    const valores = typeof element === 'object' && element ? Object.values(element) : [element];
    // Hide last, because the index must still match `ocultos`. With `{ a: 'x', b: null, c: 5, d:
    // 'y' }` and `hide2`, the null drops out first, then 5 is second and goes: 'x' and 'y' remain.
    // A seventh value doesn't move up into a hidden place.
    return valores
      .filter((valor) => ['string', 'number'].includes(typeof valor))
      .slice(0, 6)
      .filter((_, i) => !ocultos[i]);
  }
}
