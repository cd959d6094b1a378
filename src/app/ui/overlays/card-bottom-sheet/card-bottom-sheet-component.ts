import { Component, type OnInit, input, output } from '@angular/core';

import { ContainerSheetComponent } from '#ui/overlays/container-sheet/container-sheet-component';

/** A sheet with a picture above its title; what has the class "itens" scrolls between the others. */
@Component({
  selector: 'card-bottom-sheet',
  imports: [ContainerSheetComponent],
  templateUrl: './card-bottom-sheet-component.html',
  styleUrl: './card-bottom-sheet-component.scss',
})
export class CardBottomSheetComponent implements OnInit {
  readonly show = input(false);
  readonly titulo = input<string>();
  /** Classes of the icon in the circle. */
  readonly icone = input<string>();
  readonly cor = input('var(--brand)', { alias: 'cor-icone' });
  /** Address of the picture, instead of an icon. */
  readonly foto = input<string>();

  /** Always false: what `show` should become. */
  readonly fechar = output<false>();

  ngOnInit(): void {
    if (this.icone() && this.foto()) {
      throw new Error('CardBottomSheetComponent não pode ter icone e foto ao menos tempo!');
    }
  }
}
