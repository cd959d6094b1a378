/*
 * Draws one link as a button and, on a tap, picks one of three ways to open its address through
 * `LinkExternoService`. The choice depends on two inputs read at the moment of the tap; the header
 * colour, permission and text inputs matter only on the third way.
 */
import { Component, booleanAttribute, inject, input } from '@angular/core';

import { LinkExternoService, opcoesDoNavegador } from '#core/cms/link-externo-service';
import type { Sublink } from './sublink-service';

/** A card with a link. The inputs say how the link opens. */
@Component({
  selector: 'card-link',
  template: `
    <button type="button" class="ui-row" (click)="acessar(link().url)">
      <span class="ui-row-text ui-row-title">{{ link().titulo }}</span>
      <i class="fal fa-external-link-alt" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    .ui-row {
      border-radius: var(--radius-card);
    }
  `,
})
export class CardLinkComponent {
  private readonly linkExternoService = inject(LinkExternoService);

  readonly link = input.required<Sublink>();
  readonly abrirWebview = input(true, { transform: booleanAttribute });
  /** Opens the link in the in-app browser with a header of its own, after asking for the permissions below. */
  readonly habilitaAbrirWebViewInAppBrowser = input(false, { transform: booleanAttribute });
  readonly corCabecalhoAbrirWebViewComInAppBrowser = input('#008c50');
  readonly solicitarPermissaoCamera = input(false, { transform: booleanAttribute });
  readonly solicitarPermissaoMicrofone = input(false, { transform: booleanAttribute });
  readonly tituloModalPermissoes = input<string | null>();
  readonly textoModalPermissoes = input<string | null>();

  protected acessar(endereco: string): void {
    if (!endereco?.includes('http')) return;
    // This input is checked first, so false leads to the external browser even if the in-app
    // browser with its own header is enabled too.
    if (!this.abrirWebview()) {
      this.linkExternoService.abrirNavegadorExterno(endereco);
    } else if (!this.habilitaAbrirWebViewInAppBrowser()) {
      this.linkExternoService.abrirNavegadorInterno(endereco);
    } else {
      void this.linkExternoService.abrirNavegadorInternoComInAppBrowser(
        endereco,
        opcoesDoNavegador(this.corCabecalhoAbrirWebViewComInAppBrowser()),
        this.tituloModalPermissoes(),
        this.textoModalPermissoes(),
        this.solicitarPermissaoCamera(),
        this.solicitarPermissaoMicrofone(),
      );
    }
  }
}
