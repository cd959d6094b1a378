import { AsyncPipe } from '@angular/common';
import { Component, input } from '@angular/core';

import { SecureImagePipe } from '#core/device/secure-image-pipe';
import type { ImagensZoom } from '#core/models/imagens-zoom';
import { SlideTemplateModalComponent } from '#ui/overlays/slide-template-modal/slide-template-modal-component';

/** A modal with large photos. A tap beside them closes it. */
@Component({
  selector: 'images-zoom-modal-page',
  imports: [AsyncPipe, SecureImagePipe, SlideTemplateModalComponent],
  templateUrl: './images-zoom-modal-page.html',
  styleUrl: './images-zoom-modal-page.scss',
  host: { class: 'custom-modal-content' },
})
export class ImagesZoomModalPage {
  readonly props = input.required<ImagensZoom>();
}
