import {
  type ComponentRef,
  Directive,
  DOCUMENT,
  ElementRef,
  inject,
  input,
  type OnDestroy,
  output,
  type TemplateRef,
} from '@angular/core';

import type { NgcTooltipContentComponent, TooltipType } from './ngc-tooltip-content-component';
import type { TooltipAlignment, TooltipSide } from './tooltip-placement';
import { TooltipService } from './tooltip-service';

/** Opens a tooltip while the pointer or the focus is on its element, and after a tap. */
@Directive({
  selector: '[ngc-tooltip]',
  // Listen to mouse events: with a finger, the pointer events for leaving come before the tap has ended.
  host: {
    '(mouseenter)': "on('mouseover') && open()",
    '(mouseleave)': "on('mouseover') && leave($event.target)",
    '(focusin)': "on('focus') && open()",
    '(focusout)': "on('focus') && close(true)",
    '(click)': "on('mouseover') && close(true)",
  },
})
export class NgcTooltipDirective implements OnDestroy {
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private readonly document = inject(DOCUMENT);
  private readonly tooltipService = inject(TooltipService);

  /** The text of the tooltip, as HTML. If empty, the template is shown. */
  readonly tooltipTitle = input('');
  readonly tooltipTemplate = input<TemplateRef<{ model: unknown }>>();
  readonly tooltipContext = input<unknown>();
  readonly tooltipColor = input<string>();
  readonly tooltipCssClass = input('');
  readonly tooltipPlacement = input<TooltipSide>('top');
  readonly tooltipAlignment = input<TooltipAlignment>('center');
  readonly tooltipType = input<TooltipType>('popover');
  readonly tooltipSpacing = input(10);
  readonly tooltipShowCaret = input(true);
  readonly tooltipDisabled = input(false);
  readonly tooltipShowEvent = input<'all' | 'focus' | 'mouseover'>('all');
  readonly tooltipShowTimeout = input(100);
  readonly tooltipHideTimeout = input(300);
  readonly tooltipCloseOnClickOutside = input(true);
  readonly tooltipCloseOnMouseLeave = input(true);
  readonly tooltipImmediateExit = input(false);

  readonly show = output<true>();
  readonly hide = output<true>();

  private body?: ComponentRef<NgcTooltipContentComponent>;
  /** The timer after which the tooltip opens or closes. */
  private timer?: ReturnType<typeof setTimeout>;
  private listeners?: AbortController;

  /**
   * In `ngOnDestroy`, since `hide` still has to emit. When `DestroyRef` calls back, the outputs are already
   * closed.
   */
  ngOnDestroy(): void {
    clearTimeout(this.timer);
    this.remove();
  }

  protected on(event: 'focus' | 'mouseover'): boolean {
    return this.tooltipShowEvent() === 'all' || this.tooltipShowEvent() === event;
  }

  open(): void {
    if (this.body || this.tooltipDisabled()) return;
    this.later(() => this.create(), this.tooltipShowTimeout());
  }

  protected leave(left: EventTarget | null): void {
    if (!this.tooltipCloseOnMouseLeave()) return;
    if (!this.body) clearTimeout(this.timer);
    else if (!this.body.location.nativeElement.contains(left)) {
      this.close(this.tooltipImmediateExit());
    }
  }

  close(immediate = false): void {
    if (!this.body) return;
    clearTimeout(this.timer);
    if (immediate) this.remove();
    else this.later(() => this.remove(), this.tooltipHideTimeout());
  }

  private later(action: () => void, delay: number): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(action, delay);
  }

  private create(): void {
    this.tooltipService.destroyAll();
    const body = this.tooltipService.create({
      title: this.tooltipTitle(),
      template: this.tooltipTemplate(),
      context: this.tooltipContext(),
      host: this.element,
      placement: this.tooltipPlacement(),
      alignment: this.tooltipAlignment(),
      type: this.tooltipType(),
      showCaret: this.tooltipShowCaret(),
      cssClass: this.tooltipCssClass(),
      spacing: this.tooltipSpacing(),
      color: this.tooltipColor(),
    });
    this.body = body;
    // Another tooltip that opens closes this one.
    body.onDestroy(() => {
      if (this.body === body) this.forget();
    });
    this.listen(body.location.nativeElement);
    this.show.emit(true);
  }

  private listen(body: HTMLElement): void {
    this.listeners = new AbortController();
    const { signal } = this.listeners;
    body.addEventListener('mouseenter', () => clearTimeout(this.timer), { signal });
    if (this.tooltipCloseOnMouseLeave()) {
      body.addEventListener('mouseleave', () => this.close(this.tooltipImmediateExit()), {
        signal,
      });
    }
    if (this.tooltipCloseOnClickOutside()) {
      const outside = ({ target }: Event) => body.contains(target as Node) || this.close();
      this.document.addEventListener('click', outside, { signal });
    }
    this.closeOnScroll(signal);
  }

  /**
   * Closes the tooltip when the page scrolls. An `ion-content` sends events about that only if `scrollEvents`
   * is set.
   */
  private closeOnScroll(signal: AbortSignal): void {
    const content: (Element & { scrollEvents?: boolean }) | null =
      this.element.closest('ion-content') ?? this.document.querySelector('ion-content');
    if (content) content.scrollEvents = true;
    const options = { signal, capture: true, once: true };
    this.document.addEventListener('ionScrollStart', () => this.close(), options);
    // Slides and other elements send the native event.
    this.document.addEventListener('scroll', () => this.close(), options);
  }

  private remove(): void {
    if (this.body) this.tooltipService.destroy(this.body);
  }

  private forget(): void {
    this.listeners?.abort();
    this.body = undefined;
    this.hide.emit(true);
  }
}
