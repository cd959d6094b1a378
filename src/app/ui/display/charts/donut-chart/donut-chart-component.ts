import { Component, computed, inject, input } from '@angular/core';

import { newChartElementId } from '#ui/display/charts/frame/new-chart-element-id';
import { SvgReferences } from '#ui/display/charts/frame/svg-references';
import { asPercent, percentText } from './percent';

/** The gradients of the arc: each colour with its position in per cent. */
const GRADIENTS: Record<string, [number, string][]> = {
  vermelho: [
    [0, '#f87575'],
    [48, '#ff9e75'],
  ],
  laranja: [
    [0, '#fff59c'],
    [71, '#ff9e75'],
    [100, '#f87575'],
  ],
  'verde-limao': [
    [0, '#b4ff90'],
    [20, '#b4ff90'],
    [80, '#f7ff9c'],
  ],
  verde: [
    [0, '#45e5c9'],
    [13, '#34f3a3'],
    [53, '#b4ff90'],
  ],
  'verde-turquesa': [
    [0, '#45e5c9'],
    [2, '#45e5c9'],
    [20, '#45e5c9'],
    [40, '#34f3a3'],
  ],
  'verde-graph': [
    [0, '#78feb8'],
    [40, '#60df9d'],
    [100, '#50cb8b'],
  ],
};

/** Shows one percentage as a ring, with an icon or a number inside. */
@Component({
  selector: 'donut-chart',
  templateUrl: './donut-chart-component.html',
  styleUrl: './donut-chart-component.scss',
  host: {
    '[style.width.px]': 'size()',
    '[style.height.px]': 'size()',
    '[style.--percent]': 'percent()',
  },
})
export class DonutChartComponent {
  readonly gradient = input('vermelho');
  readonly baseColor = input('#f1f1f1');
  /** One colour for the arc instead of the gradient. */
  readonly strokerColor = input('');
  readonly strokeWidth = input(7.5);
  /** Shows a white dot at the end of the arc. */
  readonly showPill = input(true);
  readonly size = input(112);
  readonly value = input<number | null>();
  readonly svgClasses = input<string | string[] | Record<string, boolean>>();

  protected readonly references = inject(SvgReferences);
  protected readonly id = newChartElementId();
  protected readonly stops = computed(() => GRADIENTS[this.gradient()] ?? GRADIENTS['vermelho']);
  protected readonly radius = computed(() => 49.5 - this.strokeWidth() / 2);
  protected readonly percent = computed(() => asPercent(this.value()));
  protected readonly offset = computed(() => 300 - 3 * this.percent());
  protected readonly label = computed(() => percentText(this.value()));
}
