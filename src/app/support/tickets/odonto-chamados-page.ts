/*
 * Lists support tickets page by page, with a search by subject and chips that narrow the list by
 * status. The search text and the chosen chip are signals; the list reads both as its parameters
 * and asks the service for pages with them. The template shows rows as long as there are some, and
 * looks at the status only without them, so a failure or a reload doesn't take the place of
 * tickets already on the screen. Each row links to the ticket's conversation, and the footer to
 * the form for a new one.
 */
import { Component, inject, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BADGES_DE_CHAMADO } from './badges-de-chamado';
import { StatusChamado } from './chamado';
import { ChamadosService } from './chamados-service';

/**
 * One entry for each chip, in the order of display. The template compares entries by identity, so
 * the selected one must be an object of this array and not a copy with the same fields; otherwise
 * no chip would look selected.
 */
const ORDENS = [
  { label: 'Recentes', status: undefined },
  { label: 'Concluídos', status: StatusChamado.concluido },
  { label: 'Abertos', status: StatusChamado.aberto },
  { label: 'Cancelados', status: StatusChamado.cancelado },
];

/** A dental member's support tickets. */
@Component({
  selector: 'produtos-odonto-chamados',
  imports: [
    CarregandoComponent,
    FalhaComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    RouterLink,
    SearchInputComponent,
    StatusBadgeComponent,
    VazioComponent,
  ],
  template: `
    <generic-header type="actions" title="Chamados" hasBack defaultHref="/produtos/odonto"
      ><p>Odonto</p></generic-header
    >
    <ion-content>
      <div class="ui-section">
        <search-input
          showIconSearch
          placeholder="Buscar por assunto"
          [encontrados]="chamados"
          (search)="termoBusca.set($event.trim())"
          (clear)="termoBusca.set('')"
        />
        <div class="ui-chips" role="group" aria-label="Mostrar">
          @for (ordem of ordens; track ordem) {
            <button
              type="button"
              class="ui-chip"
              [class.is-selected]="ordem === ordemSelecionada()"
              [attr.aria-pressed]="ordem === ordemSelecionada()"
              (click)="ordemSelecionada.set(ordem)"
            >
              {{ ordem.label }}
            </button>
          }
        </div>
      </div>
      @if (chamados.atuais().length) {
        <div class="ui-list">
          @for (chamado of chamados.atuais(); track chamado.id) {
            <a
              class="ui-row has-badge"
              [routerLink]="chamado.id ? ['/produtos', 'odonto-chamado-detalhe', chamado.id] : null"
            >
              <span class="ui-row-text">
                <span class="ui-row-title">{{ chamado.titulo }}</span>
                <span class="ui-row-note ui-number">Chamado nº {{ chamado.id }}</span>
              </span>
              <status-badge [config]="badges[chamado.status]" />
            </a>
          }
        </div>
        <app-fim-da-lista [lista]="chamados" />
      } @else if (chamados.status() === 'error') {
        <app-falha compacta [erro]="chamados.error()" (tentar)="chamados.reload()" />
      } @else if (chamados.status() === 'resolved') {
        <app-vazio
          titulo="Nenhum chamado encontrado"
          [texto]="
            termoBusca() || ordemSelecionada().status
              ? 'Tente outra busca ou veja os recentes.'
              : 'Os chamados que você abrir aparecem aqui.'
          "
        />
      } @else {
        <app-carregando />
      }
    </ion-content>
    <ion-footer
      ><a class="ui-button" routerLink="/produtos/odonto-chamado-abrir"
        >Abrir chamado</a
      ></ion-footer
    >
  `,
  host: { line: 'odonto' },
})
export class OdontoChamadosPage {
  private readonly chamadosService = inject(ChamadosService);

  protected readonly ordens = ORDENS;
  /**
   * The template looks the badge up by the ticket's status, so a status needs an entry in this map
   * to have one.
   */
  protected readonly badges = BADGES_DE_CHAMADO;
  /**
   * Starts with the entry that has no status, so the first request doesn't narrow the list.
   */
  protected readonly ordemSelecionada = signal(ORDENS[0]);
  /**
   * The template trims the text before it sets it. Adding a space after "cartão" therefore gives
   * an equal string, and a signal doesn't notify its readers of an equal value.
   */
  protected readonly termoBusca = signal('');
  /**
   * Ties the requests to the two signals. With "cartão" typed and the "Abertos" chip chosen,
   * params gives { busca: 'cartão', status: StatusChamado.aberto }, and stream passes both to the
   * service with the page number. If exigirLista throws inside map, RxJS turns that into an error
   * of the stream, not an uncaught exception.
   */
  protected readonly chamados = listaPaginada({
    params: () => ({ busca: this.termoBusca(), status: this.ordemSelecionada().status }),
    stream: ({ params, pagina }) =>
      this.chamadosService.listar(pagina, params.busca, params.status).pipe(map(exigirLista)),
    tamanho: 10,
    // The id tells one ticket from another, as it does for the rows in the template.
    chave: ({ id }) => id,
  });

  constructor() {
    // The member can open a ticket, or add to one, on the pages this list leads to, so its rows
    // may be out of date on return.
    aoVoltar(() => this.chamados.reload());
  }
}
