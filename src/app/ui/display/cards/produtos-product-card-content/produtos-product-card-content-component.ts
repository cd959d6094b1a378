import { Component, computed, input, output } from '@angular/core';

import { TitleCasePipe } from '#core/text/title-case-pipe';
import { ResponsavelFinanceiroComponent } from '#ui/display/cards/responsavel-financeiro/responsavel-financeiro-component';
import { badgeDaSituacao } from '#ui/display/cards/status-badge/badge-da-situacao';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { linhaDoProduto } from '#ui/display/linha-do-produto';

export interface ItemDeContrato {
  titulo?: string | null;
  descricao?: string | null;
  beneficiario?: string | null;
  titular?: boolean;
  ativo?: boolean;
  labelStatus?: string | null;
  /** The member pays for the contract, but isn't insured by it. */
  responsavelFinanceiro?: boolean;
}

export interface ListaDeContratos<T extends ItemDeContrato = ItemDeContrato> {
  titulo: string;
  /** The icon also decides the product line, and with it the colours. */
  icone: string;
  bgIconColor?: string;
  items?: readonly T[] | null;
}

/** A card with the member's contracts, plans or policies in one product line. */
@Component({
  selector: 'produtos-product-card-content',
  imports: [ResponsavelFinanceiroComponent, StatusBadgeComponent, TitleCasePipe],
  templateUrl: './produtos-product-card-content-component.html',
  styleUrl: './produtos-product-card-content-component.scss',
  host: { class: 'ui-section', '[attr.line]': 'linha()' },
})
export class ProdutosProductCardContentComponent<T extends ItemDeContrato> {
  readonly cardContent = input.required<ListaDeContratos<T>>();

  readonly selectItem = output<T>();

  protected readonly linha = computed(() => linhaDoProduto(this.cardContent().icone));

  protected obterBadgeConfig({ labelStatus, ativo }: T) {
    return badgeDaSituacao(labelStatus, ativo);
  }
}
