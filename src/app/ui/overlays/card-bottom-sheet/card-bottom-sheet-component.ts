import { Component, type OnInit, input, output } from '@angular/core';

import { ContainerSheetComponent } from '#ui/overlays/container-sheet/container-sheet-component';

/**
 * A sheet with an icon or a picture at its title. Content with the class "itens" scrolls. Content with the
 * class "header" or "footer" stays above or below it.
 */
@Component({
  selector: 'card-bottom-sheet',
  imports: [ContainerSheetComponent],
  templateUrl: './card-bottom-sheet-component.html',
  styleUrl: './card-bottom-sheet-component.scss',
})
export class CardBottomSheetComponent implements OnInit {
  readonly show = input(false);
  readonly titulo = input<string>();
  /** Classes of the icon, which stands in a coloured circle. */
  readonly icone = input<string>();
  readonly cor = input('var(--brand)', { alias: 'cor-icone' });
  /** URL of a picture that is shown instead of the icon. */
  readonly foto = input<string>();

  /** Emits the new value for `show`, which is always false. */
  readonly fechar = output<false>();

  ngOnInit(): void {
    if (this.icone() && this.foto()) {
      throw new Error('CardBottomSheetComponent não pode ter icone e foto ao menos tempo!');
    }
  }
}
