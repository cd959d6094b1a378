/*
 * Shows a sheet with a search field above a paged list of texts and hands the tapped text back to
 * whoever opened it. The opener supplies the heading, the placeholder and the function that
 * fetches one page, so the sheet knows nothing of what it lists. Typing changes `termo`, which is
 * the parameter of the paged list. Tapping a row dismisses the sheet with that row's text, while
 * closing the sheet dismisses it without a value.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import type { Observable } from 'rxjs';

import { listaPaginada } from '#core/http/lista-paginada';
import { AccentFold } from '#core/text/accent-fold';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import type { FiltroPaginado } from '../../lines/life/vida';

/**
 * Goes both to the list, as `tamanho`, and to the request, as `pageSize`. The two must agree on
 * how long a page is.
 */
const POR_PAGINA = 24;

/** Searches a list in the back end, page by page. Closes and returns the text that the member taps. */
@Component({
  selector: 'app-busca-paginada',
  imports: [
    CarregandoComponent,
    FalhaComponent,
    FolhaComponent,
    SearchInputComponent,
    VazioComponent,
  ],
  template: `
    <app-folha inteira [titulo]="titulo()" (fechar)="janela.dismiss()">
      <search-input
        showIconSearch
        [placeholder]="placeholder()"
        [encontrados]="itens"
        (search)="termo.set($event.trim())"
        (clear)="termo.set('')"
      />
      <div class="rolavel">
        <div class="ui-list">
          @for (item of itens.atuais(); track $index) {
            <button
              type="button"
              class="ui-row"
              [attr.aria-label]="item"
              (click)="janela.dismiss(item)"
            >
              <span class="ui-row-text"><span [innerHTML]="marcar(item)"></span></span>
            </button>
          }
        </div>
        @if (itens.status() === 'error') {
          <app-falha compacta [erro]="itens.error()" (tentar)="itens.next()" />
        } @else if (itens.status() !== 'resolved') {
          <app-carregando />
        } @else if (itens.hasMore()) {
          <button type="button" class="ui-button is-text" (click)="itens.next()">
            Mostrar mais
          </button>
        } @else if (!itens.value().length) {
          <app-vazio
            compacta
            [titulo]="
              termo()
                ? 'Não encontramos resultados para o termo digitado.'
                : 'Não há opções disponíveis. Tente novamente mais tarde.'
            "
          />
        }
      </div>
    </app-folha>
  `,
})
export class BuscaPaginadaComponent {
  protected readonly janela = inject(IonModalToken);

  readonly titulo = input.required<string>();
  readonly placeholder = input.required<string>();
  /**
   * Called as a plain function, without an object before it, so a caller that needs `this` has to
   * pass an arrow function.
   */
  readonly buscar = input.required<(filtro: FiltroPaginado) => Observable<string[]>>();

  /**
   * The template trims what is typed. An empty term also decides which message an empty list
   * shows.
   */
  protected readonly termo = signal('');
  protected readonly itens = listaPaginada({
    params: this.termo,
    tamanho: POR_PAGINA,
    // `this.buscar()` reads the input and the second pair of parentheses runs the function. The
    // read must stay inside this callback, because a required input throws when it is read while
    // the fields are still being initialised.
    stream: ({ params, pagina }) =>
      this.buscar()({
        search: params,
        page: pagina,
        pageSize: POR_PAGINA,
        orderDirection: 'ASC',
        orderBy: '',
      }),
  });

  /**
   * Bound through `[innerHTML]`, so the highlight is rendered as markup. The label and the
   * dismissed value use the plain `item`.
   */
  protected marcar(texto: string): string {
    return new AccentFold().accent_folded_hilite(texto, this.termo());
  }
}
