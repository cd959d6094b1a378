/*
 * Hands the title and text to `app-vazio` and fixes the picture, so that callers choose only the
 * words.
 */
import { Component, input } from '@angular/core';

import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';

/** An empty list, with the college's picture in every app. */
@Component({
  selector: 'fv-sem-itens',
  imports: [IllustrationSymbolPipe, VazioComponent],
  template: `
    <app-vazio
      [titulo]="titulo()"
      [texto]="texto()"
      [imagem]="'card' | illustrationSymbol: 'sm' : 'faculdadevestra'"
    />
  `,
  styles: ':host { display: block }',
})
export class SemItensComponent {
  readonly titulo = input.required<string>();
  /**
   * Optional: `ListaComponent`, for one, gives only a title.
   */
  readonly texto = input<string>();
}
