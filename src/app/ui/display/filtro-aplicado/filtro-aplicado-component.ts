import { Component, input, output } from '@angular/core';

/** What a list is narrowed by, and the way back to all of it. */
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
