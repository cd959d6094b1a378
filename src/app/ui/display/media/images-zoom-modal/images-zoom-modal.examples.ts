import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { ModalService } from '#core/overlays/modal-service';

@Component({
  selector: 'images-zoom-modal-examples',
  imports: [IonButton],
  host: { class: 'ui-stack' },
  template: `
    <ion-button color="light" (click)="abrir(fotos, 1)">Três fotos</ion-button>
    <ion-button color="light" (click)="abrir([fotos[0]])">Uma foto</ion-button>
  `,
})
export default class ImagesZoomModalExamples {
  private readonly modalService = inject(ModalService);

  protected readonly fotos = ['caminhada', 'agua', 'sol'].map((nome) => `/imagens/${nome}.svg`);

  protected abrir(urls: string[], initialSlide = 0): void {
    void this.modalService.presentModal({ urls, initialSlide }, 'images-zoom');
  }
}
