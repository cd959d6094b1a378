import { Component, input, output } from '@angular/core';
import { type Observable, switchMap, timer } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';

const PAUSA_AO_DIGITAR = 250;

/** The back end's suggestions for the text in the field above. Only those for the newest text are shown. */
@Component({
  selector: 'app-sugestoes',
  imports: [EsperaComponent],
  template: `
    @if (sugestoes.hasValue()) {
      <div class="ui-list">
        @for (item of sugestoes.value(); track $index) {
          <button type="button" class="ui-row" (click)="escolher.emit(item)">
            {{ rotulo()(item) }}
          </button>
        } @empty {
          <p class="ui-row ui-small" role="status">{{ semResultado() }}</p>
        }
      </div>
    } @else if (sugestoes.status() !== 'idle') {
      <app-espera compacta [recurso]="sugestoes" [quantidade]="1" />
    }
  `,
  host: { '[style.display]': 'termo().trim() ? "block" : "none"' },
})
export class SugestoesComponent<T> {
  readonly termo = input.required<string>();
  readonly buscar = input.required<(termo: string) => Observable<T[]>>();
  readonly rotulo = input.required<(item: T) => string>();
  readonly semResultado = input.required<string>();
  readonly escolher = output<T>();

  protected readonly sugestoes = recurso({
    params: () => this.termo().trim().toLowerCase() || undefined,
    stream: ({ params }) => timer(PAUSA_AO_DIGITAR).pipe(switchMap(() => this.buscar()(params))),
  });
}
