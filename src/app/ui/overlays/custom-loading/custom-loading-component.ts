import { Component, input } from '@angular/core';

import { SafePipe } from '#core/text/safe-pipe';

type Estilo = Record<string, string>;

/** A loading sign with an explanation, for work that takes long. Title and description are HTML. */
@Component({
  selector: 'custom-loading',
  imports: [SafePipe],
  templateUrl: './custom-loading-component.html',
  styleUrl: './custom-loading-component.scss',
  host: {
    role: 'status',
    // Remove the attribute: browsers would show the title a second time, as a tooltip.
    '[attr.title]': 'null',
  },
})
export class CustomLoadingComponent {
  readonly title = input<string | null>();
  readonly titleClasses = input<string | string[]>('');
  readonly description = input<string | null>();
  /** Classes of the icon. It is green, or red with "--danger". */
  readonly icon = input<string | null>();
  readonly styleWrapper = input<Estilo>();
  readonly styleIcon = input<Estilo>();
  readonly styleTitle = input<Estilo>();
  readonly styleDescription = input<Estilo>();
}
