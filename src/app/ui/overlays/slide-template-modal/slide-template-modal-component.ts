import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  type ElementRef,
  type TemplateRef,
  afterNextRender,
  inject,
  input,
  linkedSignal,
  viewChild,
} from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

/** One item a screen, drawn by the page's own template; a tap beside the buttons closes it. */
@Component({
  selector: 'slide-template-modal',
  imports: [NgTemplateOutlet],
  templateUrl: './slide-template-modal-component.html',
  styleUrl: './slide-template-modal-component.scss',
})
export class SlideTemplateModalComponent {
  private readonly janela = inject(IonModalToken);
  private readonly trilho = viewChild.required<ElementRef<HTMLElement>>('trilho');

  readonly contexts = input.required<readonly unknown[]>();
  /** Gets each item as `model`. */
  readonly template = input.required<TemplateRef<{ model: unknown }>>();
  readonly initialSlide = input(0);

  protected readonly atual = linkedSignal(() => this.initialSlide());

  constructor() {
    // Until the modal is on the screen there is nothing to scroll.
    afterNextRender(() => {
      const largura = new ResizeObserver(([{ contentRect }]) => {
        if (!contentRect.width) return;
        largura.disconnect();
        this.ir(this.initialSlide(), 'instant');
      });
      largura.observe(this.trilho().nativeElement);
    });
  }

  protected ir(indice: number, behavior: ScrollBehavior = 'smooth'): void {
    const { nativeElement } = this.trilho();
    nativeElement.children[indice]?.scrollIntoView({ behavior, block: 'nearest' });
  }

  protected rolar(): void {
    const { scrollLeft, clientWidth } = this.trilho().nativeElement;
    if (clientWidth) this.atual.set(Math.round(scrollLeft / clientWidth));
  }

  protected fechar(): void {
    void this.janela.dismiss();
  }
}
