import { Component, inject, input } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';

/** The link to the benefits club. */
@Component({
  selector: 'app-clube-vantagens',
  templateUrl: './clube-vantagens-component.html',
  styles: `
    .esperando > * {
      visibility: hidden;
    }
  `,
})
export class ClubeVantagensComponent {
  private readonly navegacaoService = inject(NavegacaoService);

  /** Keeps the block's place free until it is known whether the club is on. */
  readonly esperando = input(false);

  protected abrir(): void {
    void this.navegacaoService.avancar('/orbel/ofertas/loja/clube');
  }
}
