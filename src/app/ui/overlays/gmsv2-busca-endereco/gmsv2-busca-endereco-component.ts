/*
 * Puts the chosen address into the store and then closes the search, whether it stands in a modal
 * or is a page of its own. `onFechar` is the way out in both cases, after a choice and after a
 * cancel.
 */
import { Component, inject } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';
import { GuiaOdontoEnderecoStore } from '#core/member/guia-odonto-endereco-store';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { umaVez } from '#core/state/uma-vez';
import { BuscaDeEnderecoComponent } from '#ui/controls/busca-de-endereco/busca-de-endereco-component';

/**
 * The dental guide's search for a street address, as a modal or a page. The choice goes into
 * `GuiaOdontoEnderecoStore`.
 */
@Component({
  selector: 'gmsv2-busca-endereco',
  imports: [BuscaDeEnderecoComponent],
  template: `
    <busca-de-endereco
      identificador="guiaOdontoEnderecoBusca"
      [atual]="atual"
      (escolher)="onSelectEndereco($event)"
      (fechar)="onFechar()"
    />
  `,
})
export class Gmsv2BuscaEnderecoComponent {
  private readonly janela = inject(IonModalToken, { optional: true });
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly store = inject(GuiaOdontoEnderecoStore);

  /**
   * Read once on creation, so later changes of the store don't reach the search.
   */
  protected readonly atual = this.store.getSnapshot().endereco;

  /**
   * On a page `janela` is null, so `??` goes on to the navigation. In a modal `dismiss()` returns
   * a promise, which is never nullish, and no navigation follows.
   */
  protected readonly onFechar = umaVez(
    () => this.janela?.dismiss() ?? this.navegacaoService.voltar('/guia-odonto/home'),
  );

  protected onSelectEndereco(endereco: EnderecoGps): void {
    // Stored first, so the address is in place before the search closes.
    this.store.setState({ endereco });
    void this.onFechar();
  }
}
