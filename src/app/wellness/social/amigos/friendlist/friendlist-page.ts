/** Requests received, friends, and the search for more. */
@Component({
  selector: 'app-friendlist',
  imports: [EstadoDaListaComponent, FalhaComponent, IonContent, SearchBarHeaderComponent, UserRelativeCardComponent, VazioComponent],
  templateUrl: './friendlist-page.html',
})
export class FriendlistPage {
  private readonly folhaService = inject(FolhaService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly pessoasService = inject(PessoasService);
  private readonly header = viewChild.required(SearchBarHeaderComponent);

  /**
   * Only its truthiness counts, so even the text false starts the page in search mode.
   */
  readonly searchBar = input<unknown>();

  protected readonly imagemDoTema = imagemDoTema;
  /**
   * Starts from the input and can be changed by the page; a new input value sets it again.
   */
  protected readonly buscando = linkedSignal(() => !!this.searchBar());
  protected readonly termo = signal('');
  protected readonly amigos = listaPorToken<UsuarioSocial>({ ler: (pagina) => this.pessoasService.getAmigos(pagina) });
  /**
   * The page token is ignored: pending requests come from one call without paging.
   */
  protected readonly pendentes = listaPorToken<UsuarioSocial>({ ler: () => this.pessoasService.obterListaSolicitacoesPendentes() });
  protected readonly encontrados = listaPorToken<UsuarioSocial, string>({
    // An empty term is passed on as undefined, the value with which Angular's own resources stay
    // idle.
    params: () => this.termo() || undefined,
    ler: (pagina, termo) => this.pessoasService.buscarAmigos(termo, pagina),
  });

  constructor() {
    inject(EventLoggerService).logPageView('busque-amigos');
    // Friends and requests are reloaded here; the search results are left as they are.
    aoVoltar(() => {
      this.amigos.reload();
      this.pendentes.reload();
    });
  }

  /**
   * Clears the search through the header, then puts the cursor back in its field, if the field
   * exists.
   */
  protected buscarNovamente(): void {
    this.header().onSetClear();
    void this.header().searchInput()?.setFocus();
  }

  protected irParaTodosAmigos(type: string): void {
    void this.navegacaoService.avancar('/zad-iziro/amigos-todos', { queryParams: { type } });
  }

  protected abrir(): void {
    void this.folhaService.abrir(
      () => import('../convide-amigos-modal/convide-amigos-modal-component').then((m) => m.ConvideAmigosModalComponent),
      {},
    );
  }
}
