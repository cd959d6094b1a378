import { Component, booleanAttribute, computed, input, model } from '@angular/core';

import { textoDeHtml } from '#core/text/texto-de-html';
import { ContainerSheetComponent } from '#ui/overlays/container-sheet/container-sheet-component';
import { CabecaDaFolhaComponent } from '#ui/overlays/folha/cabeca-da-folha-component';

/**
 * A sheet that stands in a page's template, with a title and a close button. Its content scrolls, and a
 * `footer` stays below. For a sheet that many pages open, use a modal with an `app-folha`.
 *
 *     <app-folha-da-pagina titulo="Filtros" [(aberta)]="filtrando"> … </app-folha-da-pagina>
 */
@Component({
  selector: 'app-folha-da-pagina',
  imports: [CabecaDaFolhaComponent, ContainerSheetComponent],
  template: `
    <container-sheet [alta]="alta()" [(show)]="aberta">
      <app-cabeca-da-folha
        [titulo]="titulo()"
        [comFechar]="comFechar()"
        (fechar)="aberta.set(false)"
      />
      <div class="ui-stack rolavel" tabindex="0" role="group" [attr.aria-label]="rotulo()">
        @if (imagem()) {
          <img alt="" [src]="imagem()" />
        }
        <ng-content />
      </div>
      <ng-content select="footer" />
    </container-sheet>
  `,
  styles: `
    :host {
      position: absolute;
    }

    img {
      align-self: center;
      width: 160px;
      aspect-ratio: 240 / 176;
      object-fit: contain;
    }
  `,
})
export class FolhaDaPaginaComponent {
  readonly aberta = model(false);
  readonly titulo = input.required<string>();
  readonly comFechar = input(true, { transform: booleanAttribute });
  /** Nearly as high as the screen from the start, so that it doesn't jump when its content comes. */
  readonly alta = input(false, { transform: booleanAttribute });
  /** URL of a picture above the content. */
  readonly imagem = input<string>();

  protected readonly rotulo = computed(() => textoDeHtml(this.titulo()));
}
