import { Component, booleanAttribute, input, output } from '@angular/core';

import { CabecaDaFolhaComponent } from './cabeca-da-folha-component';

/**
 * The frame of a modal that rises from the bottom of the screen, as `FolhaService` opens it: a title, the
 * button that closes it, and what the modal puts inside. What has the class "rolavel" scrolls between the
 * others. A sheet that stands in its page's template is an `app-folha-da-pagina`.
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
  /** As high as the screen, whatever it holds: a list keeps its place while it is searched. */
  readonly inteira = input(false, { transform: booleanAttribute });
  /** Further classes of the card. */
  readonly classes = input<string | null>();

  readonly fechar = output();
}
