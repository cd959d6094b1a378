import { Component, input, model } from '@angular/core';

import { AccentFold } from '#core/text/accent-fold';
import type { Codigo } from '#core/text/mesmo-codigo';

/**
 * A list of units or doctors, of which the member may choose one. The search term is highlighted in their
 * names.
 */
@Component({
  selector: 'app-lista-de-selecao',
  template: `
    @for (item of itens(); track $index) {
      @let escolhido = item.codigo === escolha()?.codigo;
      <button
        type="button"
        class="ui-row"
        role="checkbox"
        [attr.aria-checked]="escolhido"
        (click)="escolha.set(escolhido ? undefined : item)"
      >
        <span class="ui-row-text">
          <span [innerHTML]="destacar(item.nome ?? item.descricao)"></span>
          <span class="ui-row-note">{{ nota()(item) }}</span>
        </span>
        <span class="ui-mark"></span>
      </button>
    }
  `,
  host: { class: 'ui-list' },
})
export class ListaDeSelecaoComponent<
  T extends { codigo?: Codigo; nome?: string; descricao?: string },
> {
  private readonly accentFold = new AccentFold();

  readonly itens = input.required<T[]>();
  readonly termo = input('');
  /** The second line of an item. */
  readonly nota = input.required<(item: T) => string | undefined>();
  readonly escolha = model<T>();

  protected destacar(nome = ''): string {
    return this.accentFold.destacaParaHTML(nome, this.termo());
  }
}
