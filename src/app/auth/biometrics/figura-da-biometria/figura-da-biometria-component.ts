import { Component, input } from '@angular/core';

/** The drawings on the pages of the face check, in the colours of the tenant's look. */
@Component({
  selector: 'figura-da-biometria',
  templateUrl: './figura-da-biometria-component.html',
  styles: `
    :host {
      display: block;
      width: min(240px, 64%, 32vh);
      align-self: center;
    }

    svg {
      display: block;
    }
  `,
})
export class FiguraDaBiometriaComponent {
  readonly nome = input.required<'convite' | 'termo' | 'instrucao' | 'sucesso' | 'erro'>();
}
