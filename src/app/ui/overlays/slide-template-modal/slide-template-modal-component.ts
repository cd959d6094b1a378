import { NgTemplateOutlet } from '@angular/common';
import { Component, type TemplateRef, inject, input, linkedSignal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { SlidesComponent } from '#ui/display/widgets/slides/slides-component';

/**
 * A modal with slides. The page's template draws one slide for each item. A tap anywhere but on a button closes
 * the modal.
 */
@Component({
  selector: 'slide-template-modal',
  imports: [NgTemplateOutlet, SlidesComponent],
  templateUrl: './slide-template-modal-component.html',
  styleUrl: './slide-template-modal-component.scss',
})
export class SlideTemplateModalComponent {
  private readonly janela = inject(IonModalToken);

  readonly contexts = input.required<readonly unknown[]>();
  /** The template of a slide. It gets the item as `model`. */
  readonly template = input.required<TemplateRef<{ model: unknown }>>();
  readonly initialSlide = input(0);

  protected readonly atual = linkedSignal(() => this.initialSlide());

  protected fechar(): void {
    void this.janela.dismiss();
  }
}
