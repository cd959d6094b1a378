import { Component, booleanAttribute, computed, input } from '@angular/core';

import { textoDeHtml } from '#core/text/texto-de-html';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { CartaoEmEsperaComponent } from '#ui/display/widgets/cartao-em-espera/cartao-em-espera-component';

export interface NoticiaDoCard {
  thumbnail?: string | null;
  imagemDestaque?: string | null;
  categoria?: string | null;
  titulo?: string | null;
  /** HTML, of which only the text is shown. */
  descricao?: string | null;
  /** How many lines of the description are shown: two, or with "--type-title" only one, below a long title. */
  tipo?: '--type-description' | '--type-title' | null;
}

/**
 * The longest text that is drawn, in characters. It fills two lines on a wide screen. To lay out whole articles
 * would make long lists slow.
 */
const RESUMO = 300;

/** The card of a news item in a list. Pages listen to the native `(click)`. */
@Component({
  selector: 'orbel-news-card',
  imports: [CartaoEmEsperaComponent, SumirSeFalharDirective],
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
  `,
})
export class OrbelNewsCardComponent {
  readonly card = input<NoticiaDoCard | null>();
  readonly skeleton = input(false, { transform: booleanAttribute });

  /** The description as plain text. Links are left out: they can't be tapped in the card. */
  protected readonly resumo = computed(() => {
    const semLinks = this.card()?.descricao?.replace(/<a\b.*?<\/a>/gis, '');
    return textoDeHtml(semLinks).slice(0, RESUMO);
  });
}
