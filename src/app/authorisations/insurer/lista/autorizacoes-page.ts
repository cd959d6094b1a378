import { Component, computed, effect, inject, input, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { from, map } from 'rxjs';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { listaDe, recurso, valorDe } from '#core/http/consulta';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { AutorizacoesFiltroStoreService } from '#core/member/autorizacoes-filtro-store-service';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { comoAntes } from '#core/session/como-antes';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FimDaListaComponent } from '#ui/display/estados/fim-da-lista/fim-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { FiltroAplicadoComponent } from '#ui/display/filtro-aplicado/filtro-aplicado-component';
import { CustomFeedbackComponent } from '#ui/overlays/custom-feedback/custom-feedback-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import { descreverCodigo } from '../../../auth/biometrics/telefones-do-codigo';
import {
  AUTORIZACOES_POR_PAGINA,
  type AutorizacaoDezeviZaude,
  type PacienteAutorizacao,
  aguardaLiberacao,
  ehDoCartao,
  filtroDoPaciente,
} from '../../../lines/health/autorizacao-dezevi-zaude';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';
import { AjudaService } from '../../../support/ajuda-service';
import { AutorizacaoAjudaModalComponent } from '../../shared/autorizacao-ajuda-modal-component';
import { FiltroDeSituacoesComponent } from '../../shared/filtro-de-situacoes-component';
import { type DecisaoDoMembro, LiberacaoService } from '../liberacao-service';
import { PacientesAutorizacaoService } from '../pacientes-autorizacao-service';
import { SituacoesDaSeguradora } from '../situacoes-da-seguradora';
import { ConfiguracaoDasAutorizacoes } from './configuracao-das-autorizacoes';
import { PedidoCardComponent } from './pedido-card-component';

const Aba = { solicitacoes: 1, liberacao: 2 };

/** The orders of one patient: those that wait for the member's approval, and all others. */
@Component({
  selector: 'app-autorizacoes',
  imports: [
    CarregandoComponent,
    CustomDezevizPatientShortComponent,
    CustomFeedbackComponent,
    CustomSegmentComponent,
    EsperaComponent,
    FalhaComponent,
    FiltroAplicadoComponent,
    FimDaListaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    PedidoCardComponent,
    SearchInputComponent,
    SnackbarComponent,
    VazioComponent,
  ],
  templateUrl: './autorizacoes-page.html',
  host: { line: 'saude' },
})
export class AutorizacoesPage extends ScreenViewPage {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  private readonly configuracao = inject(ConfiguracaoDasAutorizacoes);
  private readonly folhaService = inject(FolhaService);
  private readonly liberacaoService = inject(LiberacaoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly pacientesService = inject(PacientesAutorizacaoService);
  protected readonly filtroStore = inject(AutorizacoesFiltroStoreService);

  /** If given, the list shows only the order with this number. */
  readonly numeroAutorizacao = input<string | number>();
  readonly defaultHref = input<string>();
  readonly isAutenticationSuccess = input<boolean>();

  private readonly ofereceLiberacao = this.configuracao.ofereceLiberacao();
  private readonly telefoneDoSac = toSignal(
    from(dadosOuNada(inject(AjudaService).getSac(true))).pipe(
      map((sac) => sac?.telefonesDezeviz?.[0]?.telefone),
    ),
  );
  private readonly filtro = toSignal(this.filtroStore.select('dezeviz'));
  /** The card of the order that the member has decided on, on another page. */
  private readonly carteiraDaDecisao = signal('');
  private aVista = false;

  protected readonly situacoes = new SituacoesDaSeguradora();
  protected readonly pacientes = recurso({ stream: () => this.pacientesService.carregar() });
  protected readonly paciente = linkedSignal(
    () => {
      const todos = listaDe(this.pacientes);
      const carteira = this.carteiraDaDecisao();
      return (
        todos.find(({ codigo }) => codigo === carteira) ?? this.pacientesService.escolhido(todos)
      );
    },
    // The people load each time the page is shown. The same person in a new answer is no change.
    { equal: (um, outro) => um?.codigo === outro?.codigo },
  );
  private readonly lembrados = comoAntes<PacienteAutorizacao[]>('PACIENTES', [], () =>
    valorDe(this.pacientes),
  );
  /**
   * While the people load, the page shows those of the last visit. Their orders wait for the new answer, since
   * a permission may have been taken back.
   */
  protected readonly todos = computed(() =>
    this.pacientes.status() === 'loading' ? this.lembrados() : listaDe(this.pacientes),
  );
  protected readonly mostrado = computed(
    () => this.paciente() ?? this.pacientesService.escolhido(this.todos()),
  );
  protected readonly busca = linkedSignal(() => String(this.numeroAutorizacao() ?? ''));
  private readonly termo = computed(() => this.busca().trim());
  protected readonly filtradas = computed(() =>
    (this.filtro()?.situacoes ?? []).map(({ label }) => label),
  );

  protected readonly lista = listaPaginada({
    params: () => {
      const paciente = this.paciente();
      // Don't ask without a CPF: the answer would not be about this patient.
      if (!paciente?.pessoa.cpf) return undefined;
      return { paciente, search: this.termo(), situacoes: this.valoresDoFiltro() };
    },
    stream: ({ params: { paciente, ...resto }, pagina }) =>
      this.autorizacaoService
        .getAutorizacoes(
          { ...filtroDoPaciente(paciente.pessoa), ...resto, page: pagina },
          ...SEM_AVISOS,
        )
        .pipe(
          map(exigirLista),
          map((pedidos) => pedidos.map((pedido) => ({ pedido, paciente }))),
        ),
    tamanho: AUTORIZACOES_POR_PAGINA,
    chave: ({ pedido }) => pedido.numero,
  });

  private readonly pedidos = computed(() => {
    const sozinho = this.termo() === String(this.numeroAutorizacao());
    return this.lista
      .atuais()
      .filter(
        ({ pedido, paciente }) =>
          paciente.codigo === this.paciente()?.codigo &&
          ehDoCartao(pedido, paciente) &&
          (!sozinho || String(pedido.numero) === this.termo()),
      )
      .map(({ pedido }) => pedido);
  });
  private readonly pendentes = computed(() => this.pedidos().filter(aguardaLiberacao).length);
  /** The tab that the member has chosen. Until then `aba` opens the tab that has orders. */
  protected readonly abaEscolhida = signal<unknown>(undefined);
  protected readonly aba = computed(
    () =>
      this.abaEscolhida() ??
      (this.pendentes() && this.pendentes() === this.pedidos().length
        ? Aba.liberacao
        : Aba.solicitacoes),
  );
  protected readonly naLiberacao = computed(() => this.aba() === Aba.liberacao);
  protected readonly abas = computed(() => [
    { value: Aba.solicitacoes, label: 'Solicitações' },
    {
      value: Aba.liberacao,
      label: 'Liberação de atendimento',
      // Only a dot until all pages have loaded: the number of orders is not known before.
      news: this.pendentes() > 0 && this.lista.hasMore(),
      hasBadge: this.pendentes() > 0 && !this.lista.hasMore(),
      badge: this.pendentes(),
    },
  ]);
  protected readonly daAba = computed(() =>
    this.pedidos().filter((pedido) => aguardaLiberacao(pedido) === this.naLiberacao()),
  );

  protected readonly emCurso = signal<DecisaoDoMembro | undefined>(undefined);
  /** HTML that names the phone numbers to which a code was sent in place of the face check. */
  protected readonly descFullFaceIndisp = signal<string | undefined>(undefined);

  protected readonly voltarPara = computed(() => {
    const varios = this.pacientes.hasValue() && this.pacientes.value().length > 1;
    return (
      this.defaultHref() ||
      (varios ? '/produtos/saude-seguradora-autorizacoes' : '/produtos/saude-seguradora')
    );
  });
  protected readonly acoes = computed((): HeaderAction[] => [
    {
      icon: 'fal fa-question-circle',
      nome: 'Situações de Autorização',
      fn: () => this.abrirModalAjuda(),
    },
    {
      icon: 'fal fa-sliders-h',
      nome: 'Filtrar',
      news: this.filtradas().length,
      fn: () => this.abrirFiltro(),
    },
  ]);

  constructor() {
    super();
    this.registrerScreenView('historico_autorizacao_saude_SV');
    void this.configuracao.mostrarAviso();
    effect(() => {
      // The filter of an earlier visit could hide the order that a message leads to.
      if (this.numeroAutorizacao()) this.filtroStore.clearFiltroState('dezeviz');
    });
    aoVoltar(() => {
      this.pacientes.reload();
      this.lista.reload();
    });
  }

  ionViewDidEnter(): void {
    this.aVista = true;
    this.liberacaoService.aplicarTratativaBiometria(this.isAutenticationSuccess());
    const decisao = this.liberacaoService.retirarDecisao();
    if (!decisao) return;
    if (decisao.carteira) this.carteiraDaDecisao.set(decisao.carteira);
    void this.decidir(decisao);
  }

  ionViewWillLeave(): void {
    this.aVista = false;
  }

  protected patientChange(paciente: PacienteAutorizacao): void {
    this.pacientesService.escolher(paciente);
    this.carteiraDaDecisao.set('');
    this.paciente.set(paciente);
    this.busca.set('');
  }

  protected async decidir(decisao: DecisaoDoMembro): Promise<void> {
    if (this.emCurso()) return;
    const { action, nrAutorizacao, cpf } = decisao;
    this.emCurso.set(decisao);
    if (action === 'naoAutorizarPedido') {
      await this.liberacaoService.naoAutorizarPedido(nrAutorizacao, cpf);
      this.lista.reload();
    } else {
      const telefones = await this.liberacaoService.iniciarBiometria(
        nrAutorizacao,
        () => this.aVista,
      );
      const inicio = 'O código foi enviado para seu(s) telefone(s) de contato: ';
      this.descFullFaceIndisp.set(
        telefones && descreverCodigo(inicio, telefones, '($1) $2-$3', ' e '),
      );
    }
    this.emCurso.set(undefined);
  }

  protected readonly abrirModalDetalhes = umaVez(
    async (autorizacao: AutorizacaoDezeviZaude, { pessoa, nomePlano }: PacienteAutorizacao) => {
      const isLiberacao =
        aguardaLiberacao(autorizacao) && (await aindaAqui(this.ofereceLiberacao()));
      // The detail page offers the decision again: don't open it while the first decision is being sent.
      if (this.emCurso()) return;
      await this.navegacaoService.avancar(
        '/produtos/saude-seguradora-autorizacoes/detalhe-autorizacao',
        { state: { autorizacao, cpf: pessoa.cpf, nomePlano, isLiberacao } },
      );
    },
  );

  protected solicitarAutorizacao({ codigo }: PacienteAutorizacao): void {
    const continuar = () =>
      void this.navegacaoService.avancar('/produtos/saude-seguradora-autorizacoes/solicitar', {
        state: { carteiraSelecionada: codigo },
      });
    void confirmar(
      this.modalService,
      {
        title: 'Atenção',
        description:
          'Autorizações de cirurgias e internações devem ser solicitadas pelo prestador.<br/><br/>' +
          'Aqui você consegue solicitar autorização exclusivamente para prestadores credenciados à Vestra Vozodiz.',
        sim: 'Continuar',
        nao: 'Voltar',
        simPrimeiro: true,
      },
      continuar,
    );
  }

  private valoresDoFiltro(): string[] {
    return (this.filtro()?.situacoes ?? []).map(({ model }) => model.valor);
  }

  private async abrirFiltro(): Promise<void> {
    this.registrerScreenView('filtrar_historico_autorizacao_saude_SV');
    const valores = await this.folhaService.abrir<FiltroDeSituacoesComponent, string[]>(
      () => Promise.resolve(FiltroDeSituacoesComponent),
      {
        situacoes: this.situacoes.lista$.pipe(
          map((todas) =>
            todas.map(({ valor, nome, corLetra }) => ({ valor, nome, cor: corLetra })),
          ),
        ),
        filtrosSelecionados: this.valoresDoFiltro(),
      },
    );
    if (!valores) return;
    const situacoes = this.situacoes
      .lista()
      .filter(({ valor }) => valores.includes(valor))
      .map((model) => ({ label: model.nome, model }));
    this.filtroStore.setFiltroState('dezeviz', { situacoes });
  }

  private abrirModalAjuda(): void {
    this.registrerScreenView('filtrar_historico_reembolso_saude_SV');
    void this.folhaService.abrir(() => Promise.resolve(AutorizacaoAjudaModalComponent), {
      produto: 'Seguro de Saúde',
      statusList: this.situacoes.lista$,
      telefone: this.telefoneDoSac,
    });
  }
}
