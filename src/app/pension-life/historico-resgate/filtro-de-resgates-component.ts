/*
 * Keeps its own copy of the filter while the sheet is open and hands the complete filter to the
 * `aoMudar` callback after each choice. The page that opens the sheet owns the lasting value.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { alternar } from '#core/state/alternar';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { SituacaoPagamento } from '../situacao-pagamento';
import type { FiltroDeSolicitacoes } from '../solicitacoes';

/**
 * The sheet that filters and sorts the withdrawal requests. Each choice applies at once, without a button to
 * confirm.
 */
@Component({
  selector: 'app-filtro-de-resgates',
  imports: [FolhaComponent],
  templateUrl: './filtro-de-resgates-component.html',
})
export class FiltroDeResgatesComponent {
  protected readonly janela = inject(IonModalToken);

  readonly filtros = input.required<FiltroDeSolicitacoes>();
  readonly aoMudar = input.required<(filtros: FiltroDeSolicitacoes) => void>();

  /**
   * A writable copy that starts from the input. The page passes its filter as a plain value, so
   * without this copy the sheet wouldn't show the choices made since it opened.
   */
  protected readonly atual = linkedSignal(() => this.filtros());
  protected readonly ordens = [
    { valor: 'recente', rotulo: 'Mais recente' },
    { valor: 'antigo', rotulo: 'Mais antigo' },
  ] as const;
  protected readonly situacoes = [
    { valor: SituacaoPagamento.analise, rotulo: 'Em análise' },
    { valor: SituacaoPagamento.pendente, rotulo: 'Pendente de pagamento' },
    { valor: SituacaoPagamento.realizado, rotulo: 'Pagamento realizado' },
    { valor: SituacaoPagamento.suspenso, rotulo: 'Suspenso' },
  ];

  protected alternar(valor: string): void {
    this.mudar({ situacoes: alternar(this.atual().situacoes, valor) });
  }

  /**
   * Merges the changed part, so choosing an order keeps the chosen statuses. The copy must be
   * updated first, because the callback receives what it then holds.
   */
  protected mudar(parte: Partial<FiltroDeSolicitacoes>): void {
    this.atual.update((atual) => ({ ...atual, ...parte }));
    this.aoMudar()(this.atual());
  }
}
