import { Component, booleanAttribute, input } from '@angular/core';

/**
 * Says that there is nothing to show yet, and what will be here. Content between the tags follows the text,
 * such as a button that creates the first entry.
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
  /** URL of a picture that replaces the general one. */
  readonly imagem = input<string>();
  /** Leaves out the picture, for a small part of a page. */
  readonly compacta = input(false, { transform: booleanAttribute });
}
