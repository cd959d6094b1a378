import { Component, booleanAttribute, input, output } from '@angular/core';

import { CabecaDaFolhaComponent } from './cabeca-da-folha-component';

/**
 * The frame of a modal that rises from the bottom of the screen: a title, a close button, and the content
 * between the tags. Content with the class "rolavel" scrolls, all other content stays in place. `FolhaService`
 * opens such modals.
 *
 * For a sheet in a page's own template use `app-folha-da-pagina`.
 */
@Component({
  selector: 'app-folha',
  imports: [CabecaDaFolhaComponent],
  template: `
    <button type="button" tabindex="-1" aria-hidden="true" (click)="fechar.emit()"></button>
    <div class="ui-sheet" [class]="classes()">
      @if (titulo() || comFechar()) {
        <app-cabeca-da-folha
          [titulo]="titulo()"
          [comFechar]="comFechar()"
          (fechar)="fechar.emit()"
        />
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
  /** Makes the sheet as high as the screen. A list in it then doesn't move while the member searches it. */
  readonly inteira = input(false, { transform: booleanAttribute });
  /** Additional CSS classes for the sheet. */
  readonly classes = input<string | null>();

  readonly fechar = output();
}
