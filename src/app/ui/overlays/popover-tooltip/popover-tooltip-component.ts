import { Component, input } from '@angular/core';

import { SafePipe } from '#core/text/safe-pipe';

/** The content of a popover with an explanation. Both texts are HTML. */
@Component({
  selector: 'popover-tooltip',
  imports: [SafePipe],
  template: `
    <div class="custom-tooltip-wrapper">
      @if (title(); as texto) {
        <h2 class="title" [innerHTML]="texto | safe: 'html'"></h2>
      }
      @if (description(); as texto) {
        <p class="description" [innerHTML]="texto | safe: 'html'"></p>
      }
    </div>
  `,
  styles: `
    .custom-tooltip-wrapper {
      padding: var(--space-4);
    }

    .title {
      margin-bottom: var(--space-1);
      font: var(--type-label);
    }

    .description {
      font: var(--type-small);
    }
  `,
})
export class PopoverTooltipComponent {
  readonly title = input<string>();
  readonly description = input<string>();
}
