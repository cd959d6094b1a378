/*
 * Shows the selected proposal as a row and replaces it when the member picks another. The row, the
 * options and the new choice all go through `PropostasStore`, so whoever reads its selection
 * follows the change without an output here. While nothing is selected, the host is hidden and the
 * row is not drawn.
 */
import { Component, inject } from '@angular/core';

import { juntar } from '#core/text/juntar';
import { ListaDeOpcoesService } from '#ui/controls/opcoes/lista-de-opcoes-service';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import type { PropostaResumida } from '../../lines/pension/previdencia';
import { descreverProposta, existeValorProposta } from '../propostas';
import { PropostasStore } from '../propostas-store';

/** Shows the proposal that the page is about. A tap lets the member choose another one. */
@Component({
  selector: 'app-escolha-de-proposta',
  imports: [LinhaComponent],
  template: `
    @if (store.selecionada(); as proposta) {
      <div class="ui-list">
        <button
          type="button"
          icone="fal fa-piggy-bank"
          fim="fal fa-chevron-down"
          aria-haspopup="dialog"
          [linha]="proposta.nomeProduto"
          [nota]="descreverProposta(proposta)"
          (click)="escolher()"
        ></button>
      </div>
    }
  `,
  host: { '[hidden]': '!store.selecionada()' },
})
export class EscolhaDePropostaComponent {
  private readonly listaDeOpcoesService = inject(ListaDeOpcoesService);
  protected readonly store = inject(PropostasStore);

  protected readonly descreverProposta = descreverProposta;

  protected async escolher(): Promise<void> {
    // Each option carries its whole proposal, so the answer needs no lookup. The last part of the
    // description is `false` when the proposal has no value to show.
    const escolha = await this.listaDeOpcoesService.escolher<PropostaResumida>({
      modalTitle: 'Selecione uma proposta',
      items: this.store.propostas().map((item) => ({
        item,
        label: item.nomeProduto,
        description: juntar(
          ' · ',
          descreverProposta(item),
          existeValorProposta(item) && 'Com saldo',
        ),
      })),
    });
    // Closing the list without a choice leaves the selection as it was.
    if (escolha?.item) this.store.selecionar(escolha.item);
  }
}
