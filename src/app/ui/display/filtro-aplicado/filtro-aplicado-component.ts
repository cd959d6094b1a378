import { Component, input, output } from '@angular/core';

/** The filters that a list has, with a button that clears them. */
@Component({
  selector: 'app-filtro-aplicado',
  template: `
    <span class="ui-chip is-selected">
      {{ nomes().join(', ') }}
      <button type="button" aria-label="Limpar filtros" (click)="limpar.emit()">
        <i class="fal fa-times" aria-hidden="true"></i>
      </button>
    </span>
  `,
  host: { class: 'ui-chips' },
})
export class FiltroAplicadoComponent {
  readonly nomes = input.required<readonly string[]>();
  readonly limpar = output();
}
