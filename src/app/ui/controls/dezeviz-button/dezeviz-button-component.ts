import { Component, booleanAttribute, input, output } from '@angular/core';

/** The button of the insurer's pages: a text, with an icon before or after it. */
@Component({
  selector: 'dezeviz-button',
  templateUrl: './dezeviz-button-component.html',
  styleUrl: './dezeviz-button-component.scss',
  host: {
    // Remove the attribute: browsers would show the title a second time, as a tooltip.
    '[attr.title]': 'null',
    '[class.--table]': '!ignoreResize()',
    '[class.is-inline]': 'expand() !== "block" && expand() !== "full"',
  },
})
export class DezevizButtonComponent {
  readonly title = input<string | null>();
  readonly type = input<'button' | 'submit'>('button');
  /** Whether the work that the button started still runs. */
  readonly ocupado = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly expand = input<string | null>('block');
  readonly size = input<string | null>('default');
  readonly fill = input<string | null>('solid');
  readonly icon = input<string | null>();
  readonly iconPosition = input<'start' | 'end'>('start');
  /** Keeps the full width on tablets. */
  readonly ignoreResize = input(false, { transform: booleanAttribute });
  /** Looks disabled, but still emits taps. */
  readonly classDisabled = input(false, { transform: booleanAttribute });
  readonly textColor = input<string | null>();
  readonly textColorHex = input<string | null>();
  readonly buttonColor = input<string | null>();
  readonly styleButton = input<Record<string, string | number> | null>();

  readonly retorno = output<Event>();
}
