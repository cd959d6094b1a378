import { Component, computed, input, linkedSignal, output } from '@angular/core';

/** The method of `app-slides` that the footer's button calls. */
export interface Slides {
  slideNext(): unknown;
}

/**
 * The dots below a carousel. With another `type` than "default", the footer of an onboarding with its buttons.
 */
@Component({
  selector: 'app-notification-counter',
  templateUrl: './notification-counter-component.html',
  styleUrl: './notification-counter-component.scss',
})
export class NotificationCounterComponent {
  readonly type = input<'default' | 'onboarding-dinamico'>('default');
  readonly total = input<number | null>(0);
  readonly currentIndex = input<number | null>(0);

  readonly slideList = input<unknown[] | null>();
  readonly slideAtualIndex = input<number | null>(0);
  readonly slideLastIndex = input<number | null>(0);
  readonly tenant = input<string | null>();
  readonly ionSlides = input<Slides | null>();
  /** Accepted, without effect: `tenant` decides the look. */
  readonly isDezeviz = input(false);

  readonly dotClicked = output<number>();
  /** Emits when the member ends or skips the onboarding. The page remembers that, and opens the home. */
  readonly concluir = output();

  protected readonly atual = linkedSignal(() => this.currentIndex() ?? 0);
  protected readonly pontos = computed(() =>
    Array.from({ length: this.total() ?? 0 }, (_, i) => i),
  );
  protected readonly primeiro = computed(() => !this.slideAtualIndex());
  protected readonly ultimo = computed(() => this.slideAtualIndex() === this.slideLastIndex());

  protected onDotClick(i: number): void {
    this.atual.set(i);
    this.dotClicked.emit(i);
  }

  protected onNextSlide(): void {
    const fim = (this.slideList()?.length ?? 0) - 1;
    if (this.slideAtualIndex() === fim) this.concluir.emit();
    else this.ionSlides()?.slideNext();
  }
}
