/*
 * Lists the protocols of the selected person, page by page, with a search by number. The selection
 * feeds the paginated list, and `protocolos` filters what is loaded so far by the search term.
 * While there is a term, an effect keeps asking for further pages, so the results can grow after
 * the member stops typing. Opening an item passes just its number to the detail route, and coming
 * back reloads the list.
 */
import {
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { diaOuTexto } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import { SearchBarHeaderComponent } from '#ui/controls/search-bar-header/search-bar-header-component';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { type ProtocoloDaLista, ProtocolosService } from '../../protocolos-service';
import { seguirSelecao } from '../../shared/selecao';
import { statusProtocolo } from '../status-protocolo';

@Component({
  selector: 'app-protocolos',
  imports: [
    CarregandoComponent,
    FalhaComponent,
    FimDaListaComponent,
    IonContent,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    SearchBarHeaderComponent,
    SemPlanoComponent,
    StatusBadgeComponent,
    VazioComponent,
  ],
  templateUrl: './protocolos-page.html',
  styles: `
    .ui-row-title {
      overflow-wrap: anywhere;
    }
    .ui-row:disabled {
      color: var(--text);
    }
    status-badge {
      display: block;
      margin-top: var(--space-1);
    }
  `,
  host: { line: 'plano' },
})
export class ProtocolosPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly protocolosService = inject(ProtocolosService);
  /**
   * A required query throws if it is read before the view exists, so use it only in answer to the
   * member's actions, as `buscarNovamente` does.
   */
  private readonly cabecalho = viewChild.required(SearchBarHeaderComponent);

  readonly titulo = input<string>();
  /**
   * Its presence decides under which route `abrir` looks for the detail page.
   */
  readonly numeroCarteira = input<string>();

  protected readonly falhaDaSelecao = inject(FalhaDaSelecao);
  protected readonly selecao = seguirSelecao();
  protected readonly lista = listaPaginada({
    params: this.selecao,
    stream: ({ pagina }) => this.protocolosService.getProtocolos(pagina).pipe(map(exigirLista)),
    // The key can be null, because a protocol may still be without a number.
    chave: ({ numeroProtocolo }) => numeroProtocolo,
  });
  protected readonly termoBusca = signal('');
  /**
   * For example, '12.34' searches for '1234' and finds any number that contains it. A term without
   * digits, like 'abc', is kept as text, so it matches nothing instead of showing the whole list.
   * Only blanks give an empty term, which shows everything.
   */
  protected readonly protocolos = computed(() => {
    // Compare only digits: members type the number with blanks or dots.
    const termo = digitos(this.termoBusca()) || this.termoBusca().trim();
    const todos = this.lista.atuais();
    // A new protocol may not have a number yet.
    return termo
      ? todos.filter(({ numeroProtocolo }) => digitos(numeroProtocolo).includes(termo))
      : todos;
  });
  protected readonly statusProtocolo = statusProtocolo;
  protected readonly dia = diaOuTexto;

  constructor() {
    aoVoltar(() => this.lista.reload());
    inject(EventLoggerService).log('meus_protocolos');
    // During a search, load all pages: the number may be on one that isn't loaded yet.
    effect(() => {
      // Reads both signals, so the effect runs again when the term changes and whenever the status
      // returns to 'resolved'. Each run asks for one page at most, and none while a page is
      // loading or after a failure.
      if (this.termoBusca() && this.lista.status() === 'resolved') {
        // Without `untracked`, signals read inside `next` would become dependencies and could
        // start the effect again.
        untracked(() => this.lista.next());
      }
    });
  }

  protected buscarNovamente(): void {
    // Clearing the term shows the full list again and stops the effect from asking for more pages.
    // The header holds its own text, so it is cleared separately before it gets the focus.
    this.termoBusca.set('');
    this.cabecalho().onSetClear();
    this.cabecalho().searchInput()?.setFocus();
  }

  protected abrir({ numeroProtocolo }: ProtocoloDaLista): void {
    // With the card number '123' the target is '/orbel/protocolos/123/detalhe', without one
    // '/orbel/protocolos-selecao-produto/detalhe'.
    const lista = this.numeroCarteira()
      ? `protocolos/${this.numeroCarteira()}`
      : 'protocolos-selecao-produto';
    void this.navegacaoService.avancar(`/orbel/${lista}/detalhe`, {
      queryParams: { numeroProtocolo },
    });
  }
}
