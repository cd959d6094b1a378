import { Component, computed, input } from '@angular/core';

import { figuresWidth } from './letters';

/** A balloon on top of a bar that shows its value. */
@Component({
  selector: 'g[chart-balloon]',
  host: {
    class: 'balao',
    'aria-hidden': 'true',
    '[attr.transform]': "'translate(' + x() + ' ' + y() + ') scale(' + letters() + ')'",
    '[style.--balloon]': 'color()',
  },
  template: `
    <svg:path d="M-6-10.5H6L0-4.5z" />
    <svg:rect y="-30" height="20" rx="4" [attr.width]="width()" [attr.x]="left()" />
    <svg:text y="-18" [attr.x]="left() + width() / 2">{{ text() }}</svg:text>
  `,
  styleUrl: './balloon-component.scss',
})
export class BalloonComponent {
  /** The position of the balloon's tip: the middle of the bar's upper edge. */
  readonly x = input.required<number>();
  readonly y = input.required<number>();
  readonly text = input.required<string>();
  readonly color = input.required<string>();
  readonly letters = input(1);
  /** The left and the right end of the room for the balloon, on the same scale as `x`. */
  readonly room = input.required<readonly [number, number]>();

  protected readonly width = computed(() => Math.max(36, figuresWidth(this.text()) + 12));
  protected readonly left = computed(() => {
    const [start, end] = this.room().map((edge) => (edge - this.x()) / this.letters());
    return Math.max(start, Math.min(-this.width() / 2, end - this.width()));
  });
}
