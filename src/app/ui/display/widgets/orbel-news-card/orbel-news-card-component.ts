import { Component, booleanAttribute, computed, input } from '@angular/core';

import { textoDeHtml } from '#core/text/texto-de-html';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { CartaoEmEsperaComponent } from '#ui/display/widgets/cartao-em-espera/cartao-em-espera-component';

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

/** As many characters as two lines hold on a wide screen: to lay out whole articles would slow long lists down. */
const RESUMO = 300;

/** A news item in a list. Pages listen to the click of the element itself. */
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

  /** The text without its links, which could not be followed here. */
  protected readonly resumo = computed(() => {
    const semLinks = this.card()?.descricao?.replace(/<a\b.*?<\/a>/gis, '');
    return textoDeHtml(semLinks).slice(0, RESUMO);
  });
}
