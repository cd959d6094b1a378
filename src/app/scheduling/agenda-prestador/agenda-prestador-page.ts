//auto
/** The free days and times of one professional, for a new booking or in place of an existing one. */
@Component({
  selector: 'app-agenda-prestador',
  imports: [AvisoDeFalhaComponent, CustomFeedbackComponent, EsperaAgendamentoComponent, FichaComponent, GenericHeaderComponent, HorariosComponent, HorizontalCalendarComponent, IllustrationSymbolPipe, IonContent, IonFooter, VazioComponent],
  templateUrl: './agenda-prestador-page.html',
})
export class AgendaPrestadorPage extends ScreenViewPage {
  private readonly agendamentoService = inject(AgendamentoService);
  protected readonly navegacaoService = inject(NavegacaoService);

  /** One of the two is given. */
  readonly busca = input<BuscaDetalhesProfissional | null>();
  readonly agendamento = input<Agendamento | null>();

  protected readonly inicio = AGENDAMENTOS;
  private readonly pedido = computed(() => {
    const agendamento = this.agendamento();
    return agendamento ? buscaReagendamento(agendamento) : (this.busca() ?? undefined);
  });
  protected readonly isTelemedicina = computed(
    () =>
      this.busca()?.criterios?.codFormaAtendimento === ModalidadeAtendimento.Telemedicina ||
      this.agendamento()?.tipoAtendimento.codTipoAtendimento === TipoConsulta.Telessaude,
  );

  protected readonly resposta = rxResource({
    params: () => this.pedido(),
    stream: ({ params }) =>
      ('crm' in params
        ? this.agendamentoService.postBuscaDetalhesProfissional(params, true, true)
        : this.agendamentoService.postBuscaReagendamentoProfissional(params, true, true)
      ).pipe(map((resposta) => (resposta.hasNotifications ? { aviso: resposta.mensagem } : { agenda: exigirDados(resposta) }))),
  });
  protected readonly agenda = computed(() => (this.resposta.hasValue() ? this.resposta.value().agenda : undefined));
  protected readonly dias = computed(() => diasLivres(this.agenda()?.listaDatasComHorarios));
  protected readonly dia = linkedSignal<Dia[], Dia | undefined>({
    source: this.dias,
    computation: (dias, antes) => dias.find((dia) => dia === antes?.value) ?? dias.at(0),
  });
  protected readonly horarios = computed(() => horariosDoDia(this.agenda()?.listaDatasComHorarios, this.dia()));
  protected readonly horario = linkedSignal({ source: this.horarios, computation: (): HorarioAgenda | undefined => undefined });
  protected readonly faltaHorario = linkedSignal({ source: this.horario, computation: () => false });

  protected readonly exibirDetalhes = signal(false);
  protected readonly nome = computed(() => nomeDoProfissional(this.agenda()?.profissional));
  protected readonly contato = computed((): LinhaDaFicha[] => [
    ['Endereço', enderecoDoLocal(this.agenda()?.local)],
    ['Telefone:', telefonesDoLocal(this.agenda()?.local)],
  ]);

  constructor() {
    super();
    this.registrerScreenView('agenda_prestador_agendamento_saude_SV');
    aoVoltar(() => this.resposta.reload());
  }

  protected confirmar(agenda: AgendaProfissional): void {
    const [horario, busca, carteira] = [this.horario(), this.busca(), this.pedido()?.carteira];
    this.faltaHorario.set(!horario);
    if (!horario || !carteira) return;
    const marcacao: Marcacao = { carteira, horario, agenda: { ...agenda, ...contratoDe(busca ?? agenda) } };
    void this.navegacaoService.avancar(`${AGENDAMENTOS}/confirmar`, { state: { marcacao, agendamentoASerCancelado: this.agendamento() ?? null } });
  }
}
