import { Component, ViewEncapsulation, input, linkedSignal, output } from '@angular/core';

export interface BotaoDoDestaque {
  label: string;
  /** CSS classes for the button. */
  type?: string;
  fn?: () => unknown;
}

/**
 * A card for a slide: a title, the page's content with the class "container", and buttons. With the type
 * "value" members can hide the amounts in it (`class="value hidden"`) from other people's eyes.
 */
@Component({
  selector: 'highlight-card',
  template: `
    <section [class]="'ui-card card --highlight --' + type()" [class.hidden-value]="oculto()">
      <header>
        <h3>{{ title() }}</h3>
        @if (type() === 'value') {
          <button
            type="button"
            class="ui-icon-button"
            aria-label="Ocultar valores"
            [attr.aria-pressed]="oculto()"
            (click)="alternar()"
          >
            <i class="fal" aria-hidden="true" [class]="oculto() ? 'fa-eye-slash' : 'fa-eye'"></i>
          </button>
        }
      </header>
      <ng-content select=".container" />
      @for (botao of buttons(); track $index) {
        <button
          type="button"
          [class]="'ui-button is-small button ' + (botao.type ?? '')"
          (click)="botao.fn?.()"
        >
          {{ botao.label }}
        </button>
      }
    </section>
  `,
  styleUrl: './highlight-card-component.scss',
  // The styles must reach the page's own content, in which the values stand.
  encapsulation: ViewEncapsulation.None,
  // Remove the attribute: browsers would show the title a second time, as a tooltip.
  host: { '[attr.title]': 'null' },
})
export class HighlightCardComponent {
  readonly title = input<string | null>();
  readonly buttons = input<BotaoDoDestaque[] | null>();
  readonly type = input('info');
  readonly hiddenValue = input<boolean | null>();

  readonly toogleViewValues = output();

  protected readonly oculto = linkedSignal(() => !!this.hiddenValue());

  protected alternar(): void {
    this.oculto.update((oculto) => !oculto);
    this.toogleViewValues.emit();
  }
}
