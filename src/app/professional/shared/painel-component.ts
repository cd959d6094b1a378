import { Component, input, model } from '@angular/core';

import { ContainerSheetComponent } from '#ui/overlays/container-sheet/container-sheet-component';

/** A sheet with a title and the button that closes it. */
@Component({
  selector: 'app-painel',
  imports: [ContainerSheetComponent],
  template: `
    <container-sheet [(show)]="aberto">
      <header class="ui-sheet-head">
        <h2>{{ titulo() }}</h2>
        <button
          type="button"
          class="ui-icon-button"
          aria-label="Fechar"
          (click)="aberto.set(false)"
        >
          <i class="fal fa-times" aria-hidden="true"></i>
        </button>
      </header>
      <div class="ui-stack rolavel" tabindex="0" role="group" [attr.aria-label]="titulo()">
        <ng-content /></div
    ></container-sheet>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class PainelComponent {
  readonly titulo = input.required<string>();
  readonly aberto = model(false);
}
