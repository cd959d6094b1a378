import { Component, input } from '@angular/core';

import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';

/** The picture of an event, a quiz, a poll or a raffle. Without one it shows the brand's mark. */
@Component({
  selector: 'app-capa',
  imports: [SumirSeFalharDirective],
  template: `
    <img
      alt=""
      sumirSeFalhar
      [class.marca]="!imagem()"
      [src]="imagem() || 'assets/img/vestra/logo_vestra_alt.svg'"
    />
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      max-width: var(--picture);
      aspect-ratio: 16 / 9;
      border-radius: var(--radius-card);
      background: var(--surface-soft);
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    .marca {
      padding: 15% 25%;
      object-fit: contain;
    }
  `,
})
export class CapaComponent {
  readonly imagem = input<string | null>();
}
