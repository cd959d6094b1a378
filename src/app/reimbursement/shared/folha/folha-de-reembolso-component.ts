/*
 * Wraps `ContainerSheetComponent` with a head, a body that can take the focus and so be scrolled
 * by keyboard, and an optional footer. A `footer` element goes below the body; other content goes
 * inside it.
 */
import { Component, input, model } from '@angular/core';

import { ContainerSheetComponent } from '#ui/overlays/container-sheet/container-sheet-component';

/** A sheet over a page, with its title and the button that closes it. */
@Component({
  selector: 'app-folha-de-reembolso',
  imports: [ContainerSheetComponent],
  template: `
    <container-sheet [(show)]="show">
      <header class="ui-sheet-head">
        <h2>{{ titulo() }}</h2>
        <button type="button" class="ui-icon-button" aria-label="Fechar" (click)="show.set(false)">
          <i class="fal fa-times" aria-hidden="true"></i>
        </button>
      </header>
      <div class="rolavel ui-stack" tabindex="0" role="group" [attr.aria-label]="titulo()">
        <ng-content />
      </div>
      <ng-content select="footer" />
    </container-sheet>
  `,
})
export class FolhaDeReembolsoComponent {
  /**
   * Two-way: the parent, the sheet and the close button can each change this one value.
   */
  readonly show = model(false);
  readonly titulo = input.required<string>();
}
