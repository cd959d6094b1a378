/** Another person of the wellness area. */
@Component({
  selector: 'app-perfil',
  imports: [BemEstarAtividadesAmigoRecenteComponent, BemEstarHealthscoreHeaderPerfilComponent, EsperaComponent, GenericHeaderComponent, IonContent, VazioComponent],
  templateUrl: './perfil-page.html',
})
export class PerfilPage {
  private readonly pessoasService = inject(PessoasService);
  protected readonly amigoService = inject(AmigoService);
  protected readonly confirmar = inject(ConfirmarAmizadeService);
  protected readonly Amizade = Amizade;

  readonly id = input.required<string>();

  /** The one who was tapped; after a reload, the friend with this id. */
  protected readonly pessoa = rxResource({
    params: this.id,
    stream: ({ params }) => {
      const eDoEndereco = (pessoa?: UsuarioSocial) => String(pessoa?.id) === params;
      const { usuarioSelecionado } = this.amigoService;
      if (eDoEndereco(usuarioSelecionado)) return of(usuarioSelecionado);
      return exigirLeitura(this.pessoasService.getAmigos()).pipe(
        map(({ resultados }) => resultados?.find(eDoEndereco) ?? null),
      );
    },
  });
  protected readonly usuario = computed(() => (this.pessoa.hasValue() && this.pessoa.value()) || undefined);
  protected readonly registro = computed(
    () => this.usuario()?.getUser() as { fotoPerfil?: string; amigos?: number } | undefined,
  );
  protected readonly score = rxResource({
    params: this.usuario,
    stream: ({ params }) => this.amigoService.pontuacaoAtual(params),
  });
}
