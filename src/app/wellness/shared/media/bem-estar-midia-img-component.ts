/*
 * Chooses between the `empty` picture, the real one, a skeleton and nothing. A missing `midia` or
 * a failed load gives `empty`; a record without an address for `type` gives the skeleton, or
 * nothing if `showLoading` is off.
 */
import { AsyncPipe } from '@angular/common';
import { Component, booleanAttribute, computed, input, linkedSignal } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';

import { type FormatoMidia, type Midia, enderecoDaMidia } from '../gateway/modelos';
import { BemEstarSecureImagePipe } from './bem-estar-secure-image-pipe';
import { ICONE_USUARIO } from './imagens';

/** A picture that fills its container: round, unless `--midia-radius` says otherwise. */
@Component({
  selector: 'zad-iziro-midia-img',
  imports: [AsyncPipe, BemEstarSecureImagePipe, IonSkeletonText],
  template: `
    @if (!midia() || falhou()) {
      <img alt="" [src]="empty()" />
    } @else if (endereco(); as endereco) {
      <img
        alt=""
        [src]="passaUrlMidia() ? endereco : (endereco | bemEstarSecureImage | async)"
        (error)="falhou.set(true)"
      />
    } @else if (showLoading()) {
      <ion-skeleton-text animated />
    }
  `,
  styles: `
    :host,
    :host > * {
      display: block;
      width: 100%;
      height: 100%;
      margin: 0;
      border-radius: var(--midia-radius, 50%);
      object-fit: cover;
    }
  `,
})
export class BemEstarMidiaImgComponent {
  /**
   * A record of the wellness engine, or the picture's URL. With `passaUrlMidia` the picture is loaded without a
   * bearer token.
   */
  readonly midia = input<Midia | string | null>();
  /**
   * Matters only for a record: a `midia` that is already a URL is used as it stands.
   */
  readonly type = input<FormatoMidia>('thumbnail');
  readonly passaUrlMidia = input(false, { transform: booleanAttribute });
  readonly empty = input(ICONE_USUARIO);
  readonly showLoading = input(true, { transform: booleanAttribute });

  /**
   * Gives null when no format of the record has "type=thumbnail", or whichever `type` is set, in
   * its URL. The 'none' for a missing record never reaches an `img`, as the template tests
   * `midia()` first.
   */
  protected readonly endereco = computed(() => {
    const midia = this.midia();
    return typeof midia === 'string' ? midia : enderecoDaMidia(midia, this.type());
  });
  /**
   * Set by the image's error event and back to false when the address changes, so one broken
   * picture doesn't hide the next. A new record with the same address keeps the failure.
   */
  protected readonly falhou = linkedSignal({ source: this.endereco, computation: () => false });
}
