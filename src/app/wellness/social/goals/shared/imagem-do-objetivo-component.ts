/*
 * Passes a goal's text through a pipe that yields the address of the picture it refers to, and
 * shows that picture cropped to a fixed 9:5 frame.
 */
import { AsyncPipe } from '@angular/common';
import { Component, input } from '@angular/core';

import { BemEstarImageFromKeyInMarkdownPipe } from '../../../shared/media/bem-estar-image-from-key-in-markdown-pipe';

/** The picture that a goal's text refers to. */
@Component({
  selector: 'bemestar-objetivo-imagem',
  imports: [AsyncPipe, BemEstarImageFromKeyInMarkdownPipe],
  template: `<img alt="" [src]="texto() | bemEstarImageFromKeyInMarkdown: defaultImg | async" />`,
  styles: `
    :host {
      display: block;
      max-width: var(--picture);
      aspect-ratio: 9 / 5;
      border-radius: var(--radius-inner);
      background: var(--surface-soft);
      overflow: hidden;
    }
    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
})
export class ImagemDoObjetivoComponent {
  readonly texto = input.required<string>();

  /**
   * Handed to the pipe as its argument beside the text. It has to be a field because the template
   * can't read a module constant.
   */
  protected readonly defaultImg = 'assets/img/zad-iziro/objetivos/default-big.jpg';
}
