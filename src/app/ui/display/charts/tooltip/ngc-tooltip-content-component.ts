/*
 * Renders a tooltip and places it by measuring itself, its host and the window. The first render
 * has no position, since the size is known only once the content stands in the page. After it,
 * `position` stores the result in `place`, from which the template and the classes take side,
 * offsets and caret. A moment later `shown` adds the class for the animation. Each resize of the
 * window measures again until the component is destroyed.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  ElementRef,
  inject,
  input,
  signal,
  type TemplateRef,
} from '@angular/core';

import { SafePipe } from '#core/text/safe-pipe';
import {
  placeTooltip,
  type TooltipAlignment,
  type TooltipPlacement,
  type TooltipSide,
} from './tooltip-placement';

export type TooltipType = 'popover' | 'tooltip';

/**
 * The keys are the names of the inputs of `NgcTooltipContentComponent`, so the two must change
 * together.
 */
export interface TooltipOptions {
  /** The text of the tooltip, as HTML. If empty, `template` is shown. */
  title?: string;
  template?: TemplateRef<{ model: unknown }>;
  /** Passed to the template as `model`. */
  context?: unknown;
  host: Element;
  placement?: TooltipSide;
  alignment?: TooltipAlignment;
  type?: TooltipType;
  showCaret?: boolean;
  cssClass?: string;
  spacing?: number;
  color?: string;
}

/** The visible part of a tooltip. It finds its position beside `host` by itself. */
@Component({
  selector: 'ngc-tooltip-content',
  imports: [NgTemplateOutlet, SafePipe],
  host: {
    role: 'tooltip',
    '[class]': 'classes()',
    '[style.top.px]': 'place()?.top',
    '[style.left.px]': 'place()?.left',
    '[style.--tooltip-color]': 'color() || null',
  },
  template: `
    @if (showCaret()) {
      <i
        aria-hidden="true"
        [style.top.px]="place()?.caret?.top"
        [style.left.px]="place()?.caret?.left"
      ></i>
    }
    @if (title()) {
      <div [innerHTML]="title() | safe: 'html'"></div>
    } @else if (template(); as template) {
      <ng-container *ngTemplateOutlet="template; context: { model: context() }" />
    }
  `,
  styleUrl: './ngc-tooltip-content-component.scss',
})
export class NgcTooltipContentComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly window = inject(DOCUMENT).defaultView;

  readonly title = input<string>();
  readonly template = input<TemplateRef<{ model: unknown }>>();
  readonly context = input<unknown>();
  readonly host = input.required<Element>();
  readonly placement = input<TooltipSide>('top');
  readonly alignment = input<TooltipAlignment>('center');
  readonly type = input<TooltipType>('popover');
  readonly showCaret = input(true);
  readonly cssClass = input('');
  readonly spacing = input(10);
  readonly color = input<string>();

  /**
   * Undefined until the first measurement succeeds. Until then no offsets are set.
   */
  protected readonly place = signal<TooltipPlacement | undefined>(undefined);
  private readonly shown = signal(false);

  protected readonly classes = computed(() => {
    // The side that was really used counts, not the one asked for. Before the first measurement
    // there is only the latter.
    const side = this.place()?.side ?? this.placement();
    return `position-${side} type-${this.type()} ${this.cssClass()} ${this.shown() ? 'animate' : ''}`;
  });

  constructor() {
    // `inject` works only during construction, so the reference is fetched here for the callback
    // below.
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      // One function for adding and removing: `removeEventListener` needs the same reference, and
      // the arrow keeps `this`.
      const position = () => this.position();
      position();
      this.window?.addEventListener('resize', position);
      destroyRef.onDestroy(() => this.window?.removeEventListener('resize', position));
    });
  }

  /**
   * Host and window are both measured in viewport coordinates, so scrolling needs no correction
   * here. If it returns early, an earlier position stays as it is.
   */
  private position(): void {
    const host = this.host().getBoundingClientRect();
    // Without a size the host is hidden, and the tooltip has no place to stand.
    if (!this.window || (!host.width && !host.height)) return;
    // The offset sizes ignore CSS transforms, so an animation that scales the tooltip does not
    // change the measurement.
    const { offsetWidth: width, offsetHeight: height } = this.element;
    const { innerWidth, innerHeight } = this.window;
    this.place.set(
      placeTooltip(
        host,
        { width, height },
        { width: innerWidth, height: innerHeight },
        { side: this.placement(), alignment: this.alignment(), spacing: this.spacing() },
      ),
    );
    // Start the animation only now that the tooltip has its position.
    setTimeout(() => this.shown.set(true), 1);
  }
}
