import { NgTemplateOutlet } from '@angular/common';
import { Component, type TemplateRef, inject, input, linkedSignal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { SlidesComponent } from '#ui/display/widgets/slides/slides-component';

/** One item a screen, drawn by the page's own template; a tap beside the buttons closes it. */
@Component({
  selector: 'slide-template-modal',
  imports: [NgTemplateOutlet, SlidesComponent],
  templateUrl: './slide-template-modal-component.html',
  styleUrl: './slide-template-modal-component.scss',
})
export class SlideTemplateModalComponent {
  private readonly janela = inject(IonModalToken);

  readonly contexts = input.required<readonly unknown[]>();
  /** Gets each item as `model`. */
  readonly template = input.required<TemplateRef<{ model: unknown }>>();
  readonly initialSlide = input(0);

  protected readonly atual = linkedSignal(() => this.initialSlide());

  protected fechar(): void {
    void this.janela.dismiss();
  }
}
