/*
 * Frames content projected by a page as a sheet with a title, an optional picture and an optional
 * close button. The open state belongs to the page: `aberta` only flows in, and both the
 * container's change event and the button are turned into `fechar`.
 */
import { Component, input, output } from '@angular/core';

import { ContainerSheetComponent } from '#ui/overlays/container-sheet/container-sheet-component';

/** A sheet with a title. The page closes it, also when `fechar` tells that the member wants that. */
@Component({
  selector: 'app-folha-da-pagina',
  imports: [ContainerSheetComponent],
  template: `
    <container-sheet [show]="aberta()" (showChange)="fechar.emit()">
      <header class="ui-sheet-head">
        <h2 [innerHTML]="titulo()"></h2>
        @if (comFechar()) {
          <button type="button" class="ui-icon-button" aria-label="Fechar" (click)="fechar.emit()">
            <i class="fal fa-times" aria-hidden="true"></i>
          </button>
        }
      </header>
      <div class="ui-stack">
        @if (imagem()) {
          <img alt="" [src]="imagem()" />
        }
        <ng-content />
      </div>
    </container-sheet>
  `,
  styles: `
    :host {
      position: absolute;
    }
    img {
      align-self: center;
      width: 160px;
    }
  `,
})
export class FolhaDaPaginaComponent {
  readonly aberta = input.required<boolean>();
  /** HTML. */
  readonly titulo = input.required<string>();
  /**
   * The picture gets an empty `alt`, so screen readers skip it; it must not carry information of
   * its own.
   */
  readonly imagem = input<string>();
  /**
   * False hides only the button. The container can still cause `fechar`, so the page has to handle
   * it either way.
   */
  readonly comFechar = input(true);
  readonly fechar = output();
}
