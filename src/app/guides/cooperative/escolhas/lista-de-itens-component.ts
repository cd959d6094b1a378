import { Component, computed, input, linkedSignal, output, signal } from '@angular/core';
import { type Observable, switchMap, timer } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { escaparHtml } from '#core/text/accent-fold';
import { acharCoisas } from '#core/text/acha';
import { highlightSearch } from '#ui/controls/opcoes/buscar-opcoes';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import type { ItemDoGuia } from '../guia-medico-models';

export interface ItemDaLista extends ItemDoGuia {
  /** Why the entry can't be chosen. */
  indisponivel?: string;
}

export type BuscaDeItens = (termo: string) => Observable<readonly ItemDaLista[]>;

const PAUSA_AO_DIGITAR = 250;

/** A search field, and the items that are found for what is typed into it. */
@Component({
  selector: 'lista-de-itens',
  imports: [EsperaComponent, SearchInputComponent, VazioComponent],
  templateUrl: './lista-de-itens-component.html',
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      gap: var(--space-4);
      min-height: 0;
    }

    .itens {
      overflow-y: auto;
      overscroll-behavior: contain;
    }

    .ui-row > .fa-check-circle {
      color: var(--brand);
    }
  `,
})
export class ListaDeItensComponent {
  readonly buscar = input.required<BuscaDeItens>();
  readonly escolhidos = input.required<readonly ItemDoGuia[]>();
  /** Shown until the member types something, for lists that are too long to show whole. */
  readonly convite = input<string>();
  readonly escolher = output<ItemDaLista>();

  protected readonly digitado = signal<string | null>('');
  protected readonly termo = computed(() => this.digitado()?.trim() ?? '');

  protected readonly itens = recurso({
    params: () => (this.convite() && !this.termo() ? undefined : this.termo()),
    stream: ({ params: termo }) =>
      timer(termo ? PAUSA_AO_DIGITAR : 0).pipe(switchMap(() => this.buscar()(termo))),
  });

  /** While the next answer is loading, the list shows the items of the last one that match the typed text. */
  private readonly conhecidos = linkedSignal<unknown, readonly ItemDaLista[] | undefined>({
    source: () => this.itens.status(),
    computation: (status, antes) => (status === 'loading' ? antes?.value : valorDe(this.itens)),
  });

  protected readonly linhas = computed(() => {
    const conhecidos = this.conhecidos() ?? [];
    const { achadas, termo } = acharCoisas(this.termo(), conhecidos, ({ nome }) => [nome]);
    // What the search has found for the term is shown, also under another name.
    return (this.itens.hasValue() ? conhecidos : achadas).map((item) => ({
      item,
      nomeHTML: highlightSearch(escaparHtml(item.nome), termo, true),
      marcado: this.escolhidos().some(({ codigo }) => codigo === item.codigo),
    }));
  });
}
