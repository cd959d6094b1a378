/*
 * Searches one of two code tables, chosen by the route, and shows the results page by page. The
 * typed text is turned into a query term, and that term drives the paged list.
 */
import { Component, inject, input, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { listaPaginada } from '#core/http/lista-paginada';
import { SafePipe } from '#core/text/safe-pipe';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CODIGOS_POR_PAGINA, CidTussService, termoDoIndice } from './cid-tuss-service';

@Component({
  selector: 'app-cid-tuss',
  imports: [
    CarregandoComponent,
    FalhaComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    SafePipe,
    VazioComponent,
  ],
  templateUrl: './cid-tuss-page.html',
})
export class CidTussPage {
  private readonly cidTussService = inject(CidTussService);

  /** Set by the route's data. */
  readonly tabela = input.required<'cid10' | 'tuss'>();
  readonly titulo = input<string>();

  /**
   * Required, so it can be read only once the template has been rendered.
   */
  private readonly conteudo = viewChild.required(IonContent);
  private readonly termo = signal('');
  /**
   * Pages start at 0 because the service multiplies the page by its size to know how many rows to
   * skip: page 2 skips 30. The same constant sets the size on both sides; if they differed, rows
   * would be repeated or missed.
   */
  protected readonly codigos = listaPaginada({
    params: this.termo,
    primeiraPagina: 0,
    tamanho: CODIGOS_POR_PAGINA,
    stream: ({ params, pagina }) =>
      this.cidTussService
        .obterDisponiveis(this.tabela(), params, pagina)
        .pipe(map(({ value }) => value)),
  });

  /**
   * "A09" becomes "A09*" and "febre" becomes "febre~". The scroll goes back up because a new term
   * starts again from the first page.
   */
  protected buscar(texto: string): void {
    this.termo.set(termoDoIndice(texto));
    void this.conteudo().scrollToTop();
  }
}
