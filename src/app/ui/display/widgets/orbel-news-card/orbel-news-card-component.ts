import { Component, booleanAttribute, input } from '@angular/core';

import { SafePipe } from '../../../../core/text/safe-pipe';
import { CartaoEmEsperaComponent } from '../cartao-em-espera/cartao-em-espera-component';

export interface NoticiaDoCard {
  thumbnail?: string | null;
  imagemDestaque?: string | null;
  categoria?: string | null;
  titulo?: string | null;
  /** HTML, of which only the words are shown. */
  descricao?: string | null;
  /** How much of the description shows: two lines, or one beside a long title. */
  tipo?: '--type-description' | '--type-title' | null;
}

/** A news item in a list. Pages listen to the click of the element itself. */
@Component({
  selector: 'orbel-news-card',
  imports: [CartaoEmEsperaComponent, SafePipe],
  templateUrl: './orbel-news-card-component.html',
  styleUrl: '../cartao-com-foto.scss',
  styles: `
    .foto > i {
      color: var(--brand);
      font-size: 32px;
    }

    .categoria {
      color: var(--success-text);
    }

    .descricao ::ng-deep * {
      display: inline;
      font: var(--type-small);
    }

    .descricao ::ng-deep :is(a, img, video, iframe) {
      display: none;
    }
  `,
})
export class OrbelNewsCardComponent {
  readonly card = input<NoticiaDoCard | null>();
  readonly skeleton = input(false, { transform: booleanAttribute });
}
