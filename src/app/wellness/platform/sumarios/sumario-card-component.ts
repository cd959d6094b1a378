import { Component, inject, input } from '@angular/core';

import { recurso } from '#core/http/consulta';
import type { Dia } from '#core/text/dia';
import type { SumarioItem } from './sumario-item';
import { SumariosService } from './sumarios-service';

/** One figure of one day, as the content of a row. */
@Component({
  selector: 'zad-iziro-sumario-card',
  template: `
    <span class="ui-blob is-soft"
      ><i aria-hidden="true" [class]="'fal fa-' + model().icon"></i
    ></span>
    <span class="ui-row-text">
      <span class="ui-row-note">{{ model().label }}</span>
      <span class="ui-row-title ui-number">
        @if (valor.status() === 'error') {
          Não foi possível carregar
        } @else {
          {{ valor.value() || model().placeholder }} {{ model().unit }}
        }
      </span>
    </span>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      align-items: center;
      gap: var(--space-3);
      min-width: 0;
    }
  `,
})
export class SumarioCardComponent {
  private readonly sumariosService = inject(SumariosService);

  readonly model = input.required<SumarioItem>();
  readonly dia = input.required<Dia>();

  readonly valor = recurso({
    params: () => ({ item: this.model(), dia: this.dia() }),
    stream: ({ params }) => this.sumariosService.ler(params.item, params.dia),
  });
}
