import { Component, computed, inject, input, isSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import type { ModalAction, ModalProps } from '#core/models/modal-props';
import { textoDeHtml } from '#core/text/texto-de-html';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';

/** Announces something new. The member can ask not to see it again; the window closes with that answer. */
@Component({
  selector: 'app-popup-novidade-modal',
  imports: [IonButton, IonCheckbox, TextoRicoComponent],
  templateUrl: './popup-novidade-modal-component.html',
  styleUrls: [
    '../../../ui/overlays/custom-modal/custom-modal-component.scss',
    './popup-novidade-modal-component.scss',
  ],
  host: { class: 'custom-modal-content centralizado' },
})
export class PopupNovidadeModalComponent {
  private readonly janela = inject(IonModalToken);
  private fechando = false;

  readonly props = input.required<ModalProps>();

  /** The back end's editor leaves HTML tags in the title: remove them. */
  protected readonly titulo = computed(() => textoDeHtml(this.props().title));
  protected readonly description = computed(() => {
    const { description } = this.props();
    return isSignal(description) ? description() : description;
  });
  protected ignorarPopup = false;

  /** Runs the callback and closes this window. A window that the callback has opened stays open. */
  protected onAction({ callback }: ModalAction): void {
    if (this.fechando) return;
    try {
      callback?.();
    } finally {
      this.fechar({});
    }
  }

  protected onClose(event: Event): void {
    this.fechar({ event });
  }

  private fechar(resultado: object): void {
    this.fechando = true;
    void this.janela.dismiss({ ...resultado, ignorarPopup: this.ignorarPopup });
  }
}
