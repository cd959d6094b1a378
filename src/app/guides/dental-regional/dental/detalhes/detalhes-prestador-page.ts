//imports
/** All that the guide knows of one dentist or clinic. */
@Component({
  selector: 'app-detalhes-prestador-odonto',
  imports: [CnpjPipe, EsperaComponent, ExpandCardComponent, FavoritoComponent, GenericHeaderComponent, IonButton, IonContent, IonFooter, MapaComponent, TitleCasePipe],
  templateUrl: './detalhes-prestador-page.html',
  styleUrl: '../../../shared/prestador.scss',
  host: { line: 'odonto' },
})
export class DetalhesPrestadorPage extends ScreenViewPage {
  private readonly guiaOdontoService = inject(GuiaOdontoService);
  private readonly navegacao = inject(NavegacaoService);
  protected readonly contato = inject(ContatoDoPrestadorService);
  protected readonly favoritosService = inject(FavoritosOdontoService);

  readonly prestador = input.required<PrestadorGuiaOdonto>();

  protected readonly mapa = mapaDoPrestador(this.prestador);
  protected readonly planosAtendidos = rxResource({
    params: () => this.prestador(),
    stream: ({ params }) => this.guiaOdontoService.getPlanosAtendidos(params.rede),
  });
  protected readonly acoes = [
    { icon: 'fal fa-share-alt', fn: () => this.contato.compartilhar(textoParaCompartilhar(this.prestador()), 'Guia-Odonto') },
  ];

  constructor() {
    super();
    this.registrerScreenView('detalhar_prestador_guia_odonto_SV');
  }

  protected abrir(pagina: 'localizacao' | 'reportar-problema'): void {
    void this.navegacao.avancar(['/guia-odonto', pagina], { state: { prestador: this.prestador() } });
  }
}
