/*
 * Shows a heading with toggle buttons and keeps the values of those that are on in `marcados`.
 * That model is two-way: a tap replaces the list, the parent receives the new one, and the buttons
 * draw their state from it again.
 */
import { Component, input, model } from '@angular/core';

import { alternar } from '#core/state/alternar';

export interface ChipDeFiltro {
  /**
   * Identifies the chip in `marcados`. Two chips with the same value would turn on and off
   * together.
   */
  valor: string;
  nome: string;
  /** The colour of a dot before the name. */
  cor?: string | null;
}

/** A group of filters under a heading. A tap turns a filter on or off. */
@Component({
  selector: 'app-chips-de-filtro',
  template: `
    <h3>{{ titulo() }}</h3>
    <div class="ui-chips">
      @for (chip of chips(); track $index) {
        @let marcado = marcados().includes(chip.valor);
        <button
          type="button"
          class="ui-chip"
          [class.is-selected]="marcado"
          [attr.aria-pressed]="marcado"
          (click)="alternar(chip.valor)"
        >
          @if (marcado) {
            <i class="fal fa-check" aria-hidden="true"></i>
          } @else if (chip.cor) {
            <span class="ponto" [style.background]="chip.cor"></span>
          }
          {{ chip.nome }}
        </button>
      }
    </div>
  `,
  styles: '.ponto { flex: none; width: 10px; height: 10px; border-radius: 50% }',
  host: { class: 'ui-section', role: 'group', '[attr.aria-label]': 'titulo()' },
})
export class ChipsDeFiltroComponent {
  readonly titulo = input.required<string>();
  readonly chips = input.required<readonly ChipDeFiltro[]>();
  readonly marcados = model.required<string[]>();

  protected alternar(valor: string): void {
    // The bare name is the imported function, not this method, which would need `this.`. The
    // signal compares arrays by identity, so a change shows only if that function returns a new
    // array.
    this.marcados.update((marcados) => alternar(marcados, valor));
  }
}
