/*
 * Tests only whether there is a `midia`. The record is not handed on: the inner component gets no
 * input, so it falls back to its own `empty` icon and requests no picture of the record.
 */
import { Component, booleanAttribute, input } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

import type { FormatoMidia, Midia } from '../gateway/modelos';
import { BemEstarMidiaImgComponent } from './bem-estar-midia-img-component';

/** A placeholder for a picture: always shows the user icon, whichever picture it is given. */
@Component({
  selector: 'midia-img',
  imports: [BemEstarMidiaImgComponent, IonSkeletonText],
  template: `
    @if (midia()) {
      <zad-iziro-midia-img />
    } @else if (showLoading()) {
      <ion-skeleton-text animated />
    }
  `,
  styles: `
    :host,
    ion-skeleton-text {
      display: block;
      width: 100%;
      height: 100%;
      margin: 0;
    }
  `,
})
export class MidiaImgComponent {
  readonly midia = input<Midia | null>();
  readonly type = input<FormatoMidia>('thumbnail');
  /**
   * Counts only while `midia` is empty; when false, nothing is drawn then.
   */
  readonly showLoading = input(true, { transform: booleanAttribute });
}
