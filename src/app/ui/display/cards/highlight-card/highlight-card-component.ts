import { Component, ViewEncapsulation, input, linkedSignal, output } from '@angular/core';

export interface BotaoDoDestaque {
  label: string;
  /** Added to the classes of the button. */
  type?: string;
  fn?: () => unknown;
}

/**
 * A card for a slide: a title, what the page puts inside with the class "container", and buttons.
 * Values inside (`class="value hidden"`) can be hidden from who looks over the shoulder.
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
  // The values stand in the page's own content.
  encapsulation: ViewEncapsulation.None,
  // Without this, browsers show the title a second time, as a hint.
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
