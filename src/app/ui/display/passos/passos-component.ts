import { Component, computed, input } from '@angular/core';

import { ignorarToqueDuploACada } from '#core/overlays/toque-duplo';
import { TitleCasePipe } from '#core/text/title-case-pipe';

/** Shows the present step of a form with several steps. It stands above the step's title. */
@Component({
  selector: 'app-passos',
  imports: [TitleCasePipe],
  template: `
    <div class="ui-steps" aria-hidden="true">
      @for (passo of passos(); track passo) {
        <i [class.is-done]="passo < atual()" [class.is-now]="passo === atual()"></i>
      }
    </div>
    <p class="ui-small ui-muted">
      Passo {{ atual() }} de {{ total() }}
      @if (para(); as pessoa) {
        · Para {{ pessoa | titlecase }}
      }
    </p>
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      margin-block: var(--space-6) calc(var(--space-5) * -1);
    }
  `,
})
export class PassosComponent {
  /** The number of the present step, from 1. */
  readonly atual = input.required<number>();
  readonly total = input.required<number>();
  /** The person for whom the form is filled in, if the page doesn't show that anyway. */
  readonly para = input<string>();

  protected readonly passos = computed(() =>
    Array.from({ length: this.total() }, (_, indice) => indice + 1),
  );

  constructor() {
    ignorarToqueDuploACada(this.atual);
  }
}
