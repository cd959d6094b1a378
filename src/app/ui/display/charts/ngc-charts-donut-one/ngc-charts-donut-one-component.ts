import { Component, computed, input, linkedSignal } from '@angular/core';

import { asPercent, percentText } from '#ui/display/charts/donut-chart/percent';

/**
 * Shows one percentage as a ring with two colours that blend into each other. Content between the tags stands
 * inside.
 */
@Component({
  selector: 'ngc-charts-donut-one',
  template: `
    <div class="ring" role="img" [attr.aria-label]="label()" [style.background]="ring()"></div>
    <div class="centre" [style.margin.px]="thickness()"><ng-content /></div>
  `,
  styles: `
    :host {
      display: grid;
      max-width: 100%;
    }
    .ring,
    .centre {
      grid-area: 1 / 1;
      border-radius: 50%;
    }
    .centre {
      display: flex;
      flex-direction: column;
      align-items: center;
      justify-content: center;
      background: var(--surface-page);
    }
  `,
  host: { '[style.width.px]': 'size()', '[style.height.px]': 'size()' },
})
export class NgcChartsDonutOneComponent {
  readonly size = input(142);
  readonly border = input<number>();
  readonly base = input('#f1f1f1');
  readonly color1 = input('#78feb8');
  readonly color2 = input('#50cb8b');
  readonly valuePerce = input<number | null>(63);

  /**
   * The thickness of the ring. Without `border` it depends on the first `size`, and stays when the ring grows.
   */
  protected readonly thickness = linkedSignal<[number | undefined, number], number>({
    source: () => [this.border(), this.size()],
    computation: ([border, size], previous) =>
      border ?? previous?.value ?? Math.trunc(size / 16 + 1),
  });
  protected readonly label = computed(() => percentText(this.valuePerce()));
  protected readonly ring = computed(() => {
    const percent = asPercent(this.valuePerce());
    return `conic-gradient(${this.color1()}, ${this.color2()} ${percent}%, ${this.base()} 0)`;
  });
}
