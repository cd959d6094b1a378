import { Component, input, model } from '@angular/core';

import { ContainerSheetComponent } from '#ui/overlays/container-sheet/container-sheet-component';

/** A sheet of a page, with a title, the close button and a list to choose from. */
@Component({
  selector: 'zad-iziro-folha',
  imports: [ContainerSheetComponent],
  template: `
    <container-sheet [(show)]="aberta">
      <header class="ui-sheet-head">
        <h2>{{ titulo() }}</h2>
        <button
          type="button"
          class="ui-icon-button"
          aria-label="Fechar"
          (click)="aberta.set(false)"
        >
          <i class="fal fa-times" aria-hidden="true"></i>
        </button>
      </header>
      <ng-content />
    </container-sheet>
  `,
  styles: ':host { position: absolute; }',
})
export class FolhaDeOpcoesComponent {
  readonly titulo = input.required<string>();
  readonly aberta = model(false);
}
