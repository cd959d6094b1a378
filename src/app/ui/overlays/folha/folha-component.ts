import { Component, booleanAttribute, input, output } from '@angular/core';

/**
 * The frame of what rises from the bottom of the screen: a title, the button that closes it, and what
 * a modal puts inside. What has the class "rolavel" scrolls between the others.
 */
@Component({
  selector: 'app-folha',
  template: `
    <button type="button" tabindex="-1" aria-hidden="true" (click)="fechar.emit()"></button>
    <div class="ui-sheet" [class]="classes()">
      @if (titulo() || comFechar()) {
        <header class="ui-sheet-head">
          <h2>{{ titulo() }}</h2>
          @if (comFechar()) {
            <button
              type="button"
              class="ui-icon-button"
              aria-label="Fechar"
              (click)="fechar.emit()"
            >
              <i class="fal fa-times" aria-hidden="true"></i>
            </button>
          }
        </header>
      }
      <ng-content />
    </div>
  `,
  styleUrl: './folha-component.scss',
  host: { '[class.inteira]': 'inteira()' },
})
export class FolhaComponent {
  readonly titulo = input<string | null>();
  readonly comFechar = input(true, { transform: booleanAttribute });
  /** As high as the screen, whatever it holds: a list keeps its place while it is searched. */
  readonly inteira = input(false, { transform: booleanAttribute });
  /** Further classes of the card. */
  readonly classes = input<string | null>();

  readonly fechar = output();
}
