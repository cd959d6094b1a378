import { Component, booleanAttribute, inject, input } from '@angular/core';

import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { umaVez } from '#core/state/uma-vez';
import { BuscaDeEnderecoComponent } from '#ui/controls/busca-de-endereco/busca-de-endereco-component';
import { ENDERECO_BUSCA_ID, GuiaStore } from '../../../../lines/health/guia-store';

/**
 * The member chooses the place to search around, for the guide and for other areas. They find it in
 * `GuiaStore`.
 */
@Component({
  selector: 'app-busca-endereco',
  imports: [BuscaDeEnderecoComponent],
  template: `
    <busca-de-endereco
      [identificador]="identificador"
      [atual]="atual"
      [somenteCep]="somenteCep()"
      [camposGenericos]="camposGenericos()"
      (escolher)="onSelectEndereco($event)"
      (fechar)="onFechar()"
    />
  `,
})
export class BuscaEnderecoPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly store = inject(GuiaStore);

  readonly somenteCep = input(false, { transform: booleanAttribute });
  readonly camposGenericos = input(true, { transform: (valor) => booleanAttribute(valor ?? true) });

  protected readonly identificador = ENDERECO_BUSCA_ID;
  protected readonly atual = this.store.getSnapshot().endereco;

  protected readonly onFechar = umaVez(() => this.navegacaoService.voltar('/orbel/home'));

  protected onSelectEndereco(endereco: EnderecoGps): void {
    this.store.setState({ endereco, ...(!endereco.place_id && { localizacaoAproximada: true }) });
    void this.onFechar();
  }
}
