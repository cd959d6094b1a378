/*
 * Draws a dot under a halo three times its radius and turns mouse, keyboard and focus events into
 * outputs that carry `data`. Hover and focus both emit `activate`, so a dot can emit it twice in a
 * row, and the end of either emits `deactivate`. `LineChart.press` finds these elements by their
 * attribute and focuses one, which needs the `tabindex` and activates the point.
 */
import { Component, input, output } from '@angular/core';

/** A dot that reacts to taps in a larger area around it. */
@Component({
  selector: 'g[ngc-charts-circle]',
  host: {
    role: 'button',
    tabindex: '0',
    '(click)': 'select.emit(data())',
    '(keydown.enter)': 'select.emit(data())',
    '(keydown.space)': '$event.preventDefault(); select.emit(data())',
    '(mouseenter)': 'activate.emit(data())',
    '(mouseleave)': 'deactivate.emit(data())',
    '(focus)': 'activate.emit(data())',
    '(blur)': 'deactivate.emit(data())',
  },
  template: `
    <svg:circle
      [attr.cx]="cx()"
      [attr.cy]="cy()"
      [attr.r]="r()"
      [attr.fill]="fill()"
      [attr.opacity]="circleOpacity()"
    />
    <svg:circle
      class="halo"
      [class]="classNames()"
      [attr.cx]="cx()"
      [attr.cy]="cy()"
      [attr.r]="3 * r()"
      [attr.fill]="fill()"
      [attr.pointer-events]="pointerEvents()"
    />
  `,
  styles: `
    :host {
      cursor: pointer;
      outline: none;
    }

    .halo {
      opacity: 0.2;
    }

    :host(:focus-visible) .halo {
      stroke: var(--text);
      stroke-width: 2;
      opacity: 0.6;
    }
  `,
})
export class NgcChartsCircleComponent<T> {
  readonly cx = input.required<number>();
  readonly cy = input.required<number>();
  /**
   * Radius of the visible dot. With 4, the halo reaches 12 from the centre.
   */
  readonly r = input.required<number>();
  readonly fill = input.required<string>();
  readonly data = input.required<T>();
  readonly classNames = input<string | string[]>('');
  /**
   * Applies to the dot alone; the halo's opacity comes from the styles.
   */
  readonly circleOpacity = input<number>();
  /**
   * With 'none' the halo ignores the pointer, but the dot itself still reacts.
   */
  readonly pointerEvents = input<'all' | 'none'>('all');

  readonly select = output<T>();
  readonly activate = output<T>();
  readonly deactivate = output<T>();
}
