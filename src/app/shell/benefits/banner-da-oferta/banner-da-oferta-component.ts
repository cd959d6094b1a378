import { Component, input } from '@angular/core';

/** The picture of an offer, on the colour that belongs to it. What stands inside lies on it. */
@Component({
  selector: 'app-banner-da-oferta',
  template: `
    @if (imagem()) {
      <img #foto alt="" [src]="imagem()" (error)="foto.hidden = true" />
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
