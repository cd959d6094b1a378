import { Component, computed, input } from '@angular/core';

import { ignorarToqueDuploACada } from '#core/overlays/toque-duplo';

/** Where one is in a form of several steps. It stands above the step's title. */
@Component({
  selector: 'app-passos',
  template: `
    <div class="ui-steps" aria-hidden="true">
      @for (passo of passos(); track passo) {
        <i [class.is-done]="passo < atual()" [class.is-now]="passo === atual()"></i>
      }
    </div>
    <p class="ui-small ui-muted">Passo {{ atual() }} de {{ total() }}</p>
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
  /** From 1. */
  readonly atual = input.required<number>();
  readonly total = input.required<number>();

  protected readonly passos = computed(() =>
    Array.from({ length: this.total() }, (_, indice) => indice + 1),
  );

  constructor() {
    ignorarToqueDuploACada(this.atual);
  }
}
