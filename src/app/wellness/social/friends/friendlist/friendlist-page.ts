/*
 * Brings together three lists of people: friends, requests received and the results of a search.
 * Each is loaded on its own by `listaPorToken`, and the search follows the `termo` signal. The
 * `searchBar` input decides whether the page starts in search mode. Friends and requests are read
 * again through `aoVoltar`, as a friendship may have changed on another page. From here the member
 * also reaches the full lists and the sheet for inviting somebody.
 */
import { Component, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { jaChegaram } from '#core/http/consulta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { SearchBarHeaderComponent } from '#ui/controls/search-bar-header/search-bar-header-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { UsuarioSocial } from '../../../usuario-social';
import { imagemDoBemEstar } from '../../imagem-do-bem-estar';
import { listaPorToken } from '../../../shared/gateway/lista-por-token';
import { PessoasService } from '../pessoas-service';
import { UserRelativeCardComponent } from '../user-relative-card/user-relative-card-component';

/** Requests received, friends, and the search for more. */
@Component({
  selector: 'app-friendlist',
  imports: [
    CarregandoComponent,
    EstadoDaListaComponent,
    FalhaComponent,
    IonContent,
    SearchBarHeaderComponent,
    UserRelativeCardComponent,
    VazioComponent,
  ],
  templateUrl: './friendlist-page.html',
})
export class FriendlistPage {
  private readonly folhaService = inject(FolhaService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly pessoasService = inject(PessoasService);
  /**
   * A required query throws if it is read before the view exists, so use it in handlers and not in
   * the constructor.
   */
  private readonly header = viewChild.required(SearchBarHeaderComponent);

  readonly searchBar = input<unknown>();

  protected readonly imagemDoBemEstar = imagemDoBemEstar;
  /**
   * Follows `searchBar` but can still be written, so search mode can change without a new route.
   * The input is tested for being truthy: `true` and the text "false" both turn the search on,
   * while undefined or an empty text leaves it off.
   */
  protected readonly buscando = linkedSignal(() => !!this.searchBar());
  protected readonly termo = signal('');
  protected readonly amigos = listaPorToken<UsuarioSocial>({
    ler: (pagina) => this.pessoasService.getAmigos(pagina),
  });
  /**
   * The reader ignores the page argument, since the call for requests takes none.
   */
  protected readonly pendentes = listaPorToken<UsuarioSocial>({
    ler: () => this.pessoasService.obterListaSolicitacoesPendentes(),
  });
  protected readonly viuPendentes = jaChegaram(this.pendentes);
  protected readonly encontrados = listaPorToken<UsuarioSocial, string>({
    // An empty term is passed on as undefined, so the list can tell "no search" from a search;
    // "ana" is passed as it is.
    params: () => this.termo() || undefined,
    ler: (pagina, termo) => this.pessoasService.buscarAmigos(termo, pagina),
  });

  constructor() {
    inject(EventLoggerService).logPageView('busque-amigos');
    // The search results are left out: they depend on `termo` and stay as they were.
    aoVoltar(() => {
      this.amigos.reload();
      this.pendentes.reload();
    });
  }

  protected buscarNovamente(): void {
    // Clears the field before focusing it, so the member can type a new term straight away.
    this.header().onSetClear();
    void this.header().searchInput()?.setFocus();
  }

  /**
   * `type` travels as a query parameter. `AmigosTodosPage` shows the requests for exactly
   * 'Pendentes' and the friends for anything else.
   */
  protected irParaTodosAmigos(type: string): void {
    void this.navegacaoService.avancar('/zad-iziro/amigos-todos', { queryParams: { type } });
  }

  protected abrir(): void {
    // The sheet's module is imported inside the function, so its code is loaded when the sheet is
    // asked for and not together with this page.
    void this.folhaService.abrir(
      () =>
        import('../convide-amigos-modal/convide-amigos-modal-component').then(
          (m) => m.ConvideAmigosModalComponent,
        ),
      {},
    );
  }
}
