import { Component, input } from '@angular/core';

import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';

/**
 * The picture of an offer, on the offer's background colour. The content between the tags lies on the picture.
 */
@Component({
  selector: 'app-banner-da-oferta',
  imports: [SumirSeFalharDirective],
  template: `
    @if (imagem()) {
      <img sumirSeFalhar alt="" [src]="imagem()" />
    }
    <ng-content />
  `,
  styleUrl: './banner-da-oferta-component.scss',
  host: { '[style.background-color]': 'cor()' },
})
export class BannerDaOfertaComponent {
  readonly imagem = input<string | null>();
  readonly cor = input<string | null | undefined>('#fff');
}
