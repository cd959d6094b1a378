/*
 * Lists the names of a chart as buttons and reports when one is pressed, pointed at or focused.
 * Focus emits the same events as the pointer, so the keyboard can highlight a name too. The legend
 * keeps no highlight of its own: `entries` combines the names and colours from `options` with
 * `activeEntries`, and a button becomes active when the parent passes its name back.
 */
import { Component, computed, input, output } from '@angular/core';

import type { ChartLegendOptions } from '#ui/display/charts/frame/axis-chart';
import { type ChartEntry, type ChartName, chartText } from '#ui/display/charts/frame/chart-data';

/** A legend with one button for each name in the chart. */
@Component({
  selector: 'chart-entry-legend',
  host: {
    '[style.width.px]': 'width()',
    '[style.max-height.px]': 'height()',
    '[class.is-horizontal]': 'horizontal()',
  },
  template: `
    @if (options().title; as title) {
      <p>{{ title }}</p>
    }
    <ul role="list">
      @for (entry of entries(); track $index) {
        <li>
          <button
            type="button"
            [class.is-active]="entry.active"
            (click)="labelClick.emit(entry.name)"
            (pointerenter)="labelActivate.emit({ name: entry.name })"
            (pointerleave)="labelDeactivate.emit({ name: entry.name })"
            (focus)="labelActivate.emit({ name: entry.name })"
            (blur)="labelDeactivate.emit({ name: entry.name })"
          >
            <i aria-hidden="true" [style.background]="entry.color"></i>
            <span>{{ entry.text }}</span>
          </button>
        </li>
      }
    </ul>
  `,
  styleUrl: './entry-legend-component.scss',
})
export class EntryLegendComponent {
  readonly options = input.required<ChartLegendOptions>();
  readonly activeEntries = input<readonly ChartEntry[]>([]);
  readonly horizontal = input(false);
  readonly width = input.required<number>();
  /**
   * An upper limit: a legend with few names stays lower than this.
   */
  readonly height = input.required<number>();

  /**
   * Emits the name as it stands in the domain, not the text on the button.
   */
  readonly labelClick = output<ChartName>();
  readonly labelActivate = output<ChartEntry>();
  readonly labelDeactivate = output<ChartEntry>();

  protected readonly entries = computed(() =>
    this.options().domain.map((name) => {
      // The highlight is matched by this text, so names of different types that read the same,
      // such as a number and its string, are active together.
      const text = chartText(name);
      return {
        name,
        text,
        color: this.options().colors.of(name),
        active: this.activeEntries().some((entry) => chartText(entry.name) === text),
      };
    }),
  );
}
