import { Component, input } from '@angular/core';

/** The drawings on the pages for log-in, sign-up and password, in the colours of the tenant's look. */
@Component({
  selector: 'figura-de-conta',
  templateUrl: './figura-de-conta-component.html',
  styles: `
    :host {
      display: block;
      width: min(200px, 56%, 28vh);
      align-self: center;
    }

    svg {
      display: block;
    }
  `,
})
export class FiguraDeContaComponent {
  readonly nome = input.required<'identidade' | 'senha' | 'codigo' | 'pronto' | 'falha'>();
}
