/** Any of the requests about a claim; its route says which. */
@Component({
  selector: 'solicitacao-sinistro-kovat',
  templateUrl: './solicitacao-sinistro-kovat-page.html',
  host: { line: 'vida' },
})
export class SolicitacaoSinistroKovatPage extends BaseFormPage {
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly vidaKovatService = inject(VidaKovatService);
  private readonly solicitacao = inject(ActivatedRoute).snapshot.data['solicitacao'] as Solicitacao;
  private readonly listaDeEstados = opcoesDeEstado();

  readonly numeroJoker = input<string>();
  readonly protocolo = input<string>();

  protected readonly lista = LISTA_DE_SINISTROS;
  protected readonly tipo = TIPOS_DE_SOLICITACAO[this.solicitacao];
  protected readonly chave = computed(() => (this.solicitacao === 'cancelamentopagamentos' ? this.protocolo() : this.numeroJoker()));
  protected readonly anexos = this.tipo.anexos && new AnexosDoPedido(this.tipo.anexos);
  protected readonly estados = rxResource({ params: () => this.tipo.campos.includes('uf') || undefined, stream: () => this.listaDeEstados });
  protected readonly envio = new EnvioUnico('Confira o comunicado');
  protected readonly showSuccessRequest = signal(false);

  readonly form = new FormGroup({
    dataInicio: new FormControl<Dayjs | null>(null, Validators.required),
    dataRetorno: new FormControl<Dayjs | null>(null, Validators.required),
    dias: campoDeTexto(comMensagem(Validators.max(365), 'Oops, período não pode ser superior a 365 dias')),
    comentario: campoDeRelato(),
    nome: campoDeNome(),
    numeroCrm: campoDeTexto(),
    uf: campoDeTexto(),
    email: campoDeTexto(comMensagem(Validators.email, 'Oops, esse e-mail não é válido')),
    telefone: campoDeTexto(comMensagem(Validators.pattern(/^\(\d{2}\) \d{4,5}-\d{4}$/), 'Oops, esse telefone não é válido')),
    documentos: this.anexos?.grupo ?? new FormRecord<FormControl<ArquivoAnexado[] | null>>({}),
  });

  constructor() {
    super();
    for (const [nome, campo] of Object.entries(this.form.controls)) {
      if (nome !== 'documentos' && !this.tipo.campos.includes(nome)) campo.disable();
    }
  }

  submit(): void {
    const { confirmacao } = this.tipo;
    if (!confirmacao) return void this.enviar();
    const { title, description, nao, sim, color } = confirmacao;
    void this.modalService.presentModal({
      title, description, showCloseButton: false,
      actions: [{ label: nao, type: 'dismiss', fill: 'outline' }, { label: sim, type: 'callback', color, callback: () => void this.enviar() }],
    });
  }

  protected onClickConcluir(): void {
    void this.navegacaoService.abrirComoRaiz(LISTA_DE_SINISTROS);
  }

  private async enviar(): Promise<void> {
    // The fields of the other requests are disabled, and so have no value.
    const { dataInicio, dataRetorno, dias, comentario, nome, email, telefone, uf, numeroCrm } = this.form.value;
    const corpo = {
      anexos: this.anexos?.instanciarAnexos(), comentario, dias,
      dataInicio: dataInicio?.format('YYYY-MM-DD'), dataRetorno: dataRetorno?.format('YYYY-MM-DD'),
      nome, email, uf, telefone: telefone && digitos(telefone), numeroConselho: numeroCrm,
    };
    const pedido = this.vidaKovatService.postSolicitacao(this.solicitacao, this.chave() ?? '', corpo).pipe(tap((resposta) => this.checkFieldsNotifications(resposta)));
    if (await this.envio.fazer(pedido)) this.showSuccessRequest.set(true);
  }
}
