import { Component, booleanAttribute, input } from '@angular/core';

import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { CartaoEmEsperaComponent } from '#ui/display/widgets/cartao-em-espera/cartao-em-espera-component';

export interface InfoDoCard {
  thumbnail?: string | null;
  imagem?: string | null;
  categoria?: string | null;
  titulo?: string | null;
  subTitulo?: string | null;
  descricao?: string | null;
}

const SEM_FOTO = 'assets/img/ofertas/logo-vestra-empty.svg';

/** A card with a picture for an entry of a list. Pages listen to the native `(click)`. */
@Component({
  selector: 'orbel-info-card',
  imports: [CartaoEmEsperaComponent, SumirSeFalharDirective],
  templateUrl: './orbel-info-card-component.html',
  styleUrl: '../cartao-com-foto.scss',
})
export class OrbelInfoCardComponent {
  readonly info = input<InfoDoCard | null>();
  readonly exibeDescricao = input(false, { transform: booleanAttribute });
  readonly skeleton = input(false, { transform: booleanAttribute });
  /** Whether a tap on the card opens something. */
  readonly tocavel = input(true, { transform: booleanAttribute });
  /** Whether the tap opens something outside the app. */
  readonly link = input(false, { transform: booleanAttribute });

  protected readonly semFoto = SEM_FOTO;
}
