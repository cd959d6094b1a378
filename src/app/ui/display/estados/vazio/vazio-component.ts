import { Component, booleanAttribute, input } from '@angular/core';

/**
 * Stands where a page has nothing to show yet, and says what will be there. What a page puts inside
 * follows the text, such as the button that begins it.
 */
@Component({
  selector: 'app-vazio',
  templateUrl: './vazio-component.html',
  styleUrl: '../estado.scss',
  host: { role: 'status', '[class.compacta]': 'compacta()' },
})
export class VazioComponent {
  readonly titulo = input.required<string>();
  readonly texto = input<string | null>();
  /** In place of the general picture. */
  readonly imagem = input<string>();
  /** For a part of a page: without the picture. */
  readonly compacta = input(false, { transform: booleanAttribute });
}
