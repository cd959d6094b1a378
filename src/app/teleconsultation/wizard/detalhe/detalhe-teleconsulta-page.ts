/*
 * Shows one consultation, offers the actions its situation allows and carries them out. The inputs
 * form `chave`, which loads `carga`; the badges, rows and actions are computed from the loaded
 * consultation, so replacing that value updates them together. `executar` receives the chosen
 * action and starts a write, opens a room or the questionnaire, or asks the member first. While a
 * room may still open, `acompanhar` loads the consultation again in the background and gives way
 * to newer data and to running actions.
 */
import { Component, computed, inject, input, resource, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, firstValueFrom } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { consultaPor, valorDe } from '#core/http/consulta';
import { dadosOuNada, exigirDados, soDados } from '#core/http/dados-da-resposta';
import { motivoDaFalha } from '#core/http/desfecho';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { AvisoService } from '#core/overlays/aviso-service';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import type { Codigo } from '#core/text/mesmo-codigo';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TeleconsultaUtils } from '../../teleconsulta-utils';
import {
  badgeDaTeleconsulta,
  cartaoLegivel,
  comOk,
  momentoLegivel,
  nomeLegivel,
  unidadeLegivel,
} from '../../apresentacao';
import { enquantoEspera, salaPodeAbrir } from '../enquanto-espera';
import {
  type AtendimentoTeleconsulta,
  type ChaveDoAtendimento,
  NA_FILA,
} from '../models/atendimento-teleconsulta';
import { PaginaDoPedido } from '../pagina-do-pedido';
import { SemPedidoComponent } from '../sem-pedido-component';
import { ConsultaService } from '../services/consulta-service';
import { type AcaoDaTeleconsulta, acoesDaTeleconsulta } from './acoes-da-teleconsulta';
import { ConduzirTeleconsultaService, salaDoPaciente } from './conduzir-teleconsulta-service';
import { ReagendamentoService } from './reagendamento-service';

/** The only cooperative that calls its online bookings teleconsultations. */
const TENANT_COM_TELECONSULTA = 27;

/**
 * The `Record` type makes the compiler demand a label for every action, so a new one can't be
 * forgotten here.
 */
const ROTULOS: Record<AcaoDaTeleconsulta, { nome: string; icone: string }> = {
  renovar: { nome: 'Renovar Atendimento', icone: 'fal fa-redo' },
  reagendar: { nome: 'Reagendar Atendimento', icone: 'fal fa-calendar-alt' },
  iniciar: { nome: 'Iniciar Atendimento', icone: 'fal fa-video' },
  questionario: { nome: 'Preencher questionário', icone: 'fal fa-clipboard-list' },
  confirmar: { nome: 'Confirmar Atendimento', icone: 'fal fa-check-circle' },
  externo: { nome: 'Acessar Atendimento', icone: 'fal fa-external-link' },
  cancelar: { nome: 'Cancelar Agendamento', icone: 'fal fa-ban' },
};

/** One consultation, and what its situation allows. */
@Component({
  selector: 'app-detalhe-teleconsulta',
  imports: [
    EsperaComponent,
    FichaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    SemPedidoComponent,
    StatusBadgeComponent,
  ],
  templateUrl: './detalhe-teleconsulta-page.html',
})
export class DetalheTeleconsultaPage extends PaginaDoPedido {
  private readonly aviso = inject(AvisoService);
  private readonly conduzir = inject(ConduzirTeleconsultaService);
  private readonly consultaService = inject(ConsultaService);
  private readonly reagendamentoService = inject(ReagendamentoService);

  /**
   * Either of the two numbers identifies the consultation. Which one is present also decides
   * between 'online' and 'presencial'.
   */
  readonly agendamentoId = input<Codigo>();
  readonly numeroAgendamentoMv = input<Codigo>();
  readonly carteira = input<string>();
  readonly nomePaciente = input<string>();

  private readonly online = computed(() => !!this.agendamentoId());
  /**
   * An `agendamentoId` of 12 gives an online key. Without it, a `numeroAgendamentoMv` of 34 gives
   * a key with 34 and 'presencial'. With neither, the key is undefined. A name from the URL takes
   * precedence over the one found in the family by card.
   */
  protected readonly chave = computed(
    (): ChaveDoAtendimento | undefined => {
      const agendamentoId = this.agendamentoId() || this.numeroAgendamentoMv();
      if (!agendamentoId) return undefined;
      return {
        agendamentoId,
        tipoSolicitacao: this.online() ? 'online' : 'presencial',
        carteira: this.carteira(),
        nomePaciente: this.nomePaciente() ?? this.shared.daFamilia(this.carteira())?.nome,
      };
    },
    // Compare by value. The family may load after the consultation: if that changes nothing here, the consultation
    // must not load again while the member is using the page.
    { equal: (uma, outra) => JSON.stringify(uma) === JSON.stringify(outra) },
  );
  protected readonly carga = consultaPor(
    () => this.chave(),
    (chave) => this.consultaService.obterConsulta(chave),
    exigirDados,
  );
  /**
   * Loaded apart from the consultation. Until it arrives, its value is undefined and the badges
   * are built without it.
   */
  private readonly situacoes = resource({
    loader: () => dadosOuNada(this.consultaService.getSituacoesTeleconsulta()),
  });
  /**
   * An empty object stands in while nothing is loaded, so that the computed values below need no
   * check of their own.
   */
  private readonly atendimento = computed((): AtendimentoTeleconsulta => valorDe(this.carga) ?? {});
  private readonly naFila = computed(() => String(this.atendimento().situacao) === NA_FILA);
  protected readonly envio = EnvioUnico.comAviso('Confira suas consultas');
  private readonly conteudo = viewChild.required(IonContent);
  /**
   * Never cleared after an action: `emCurso` hides it as soon as the page is no longer busy.
   */
  private readonly escolhida = signal<AcaoDaTeleconsulta | undefined>(undefined);
  /**
   * Joins the three ways an action can be running: a write, the preparation of a move and the
   * entry to a room. It can refer to `reagendar`, declared further down, because a computed value
   * runs only when it is read.
   */
  private readonly ocupado = computed(
    () => this.envio.enviando() || this.reagendar.emCurso() || this.conduzir.entrar.emCurso(),
  );
  /** The action that is being sent. Its button shows that it is busy. */
  protected readonly emCurso = computed(() => (this.ocupado() ? this.escolhida() : undefined));

  /**
   * In the queue at position 3, and with the setting on, there are two badges: the situation and
   * 'Sua posição: 3'. A missing position or 0 leaves only the first. Both use the code of the same
   * situation.
   */
  protected readonly badges = computed(() => {
    const { situacao, situacaoDescricao, posicaoFila } = this.atendimento();
    const comPosicao =
      this.naFila() && this.shared.configuracao().habilitarSuaPosicao && posicaoFila;
    return [situacaoDescricao, ...(comPosicao ? [`Sua posição: ${posicaoFila}`] : [])].map(
      (texto) => badgeDaTeleconsulta(this.situacoes.value(), situacao, texto),
    );
  });
  protected readonly linhas = computed((): LinhaDaFicha[] => {
    const atendimento = this.atendimento();
    return [
      ['N° Guia Operadora', atendimento.numeroGuiaOperadora],
      ['Solicitação', momentoLegivel(atendimento.dataCriacao)],
      ['Agendamento', momentoLegivel(atendimento.dataHoraInicio)],
      ['Tipo de agendamento', atendimento.tipoDescricao],
      ['Paciente', nomeLegivel(atendimento.pacienteNome)],
      ['Carteira', cartaoLegivel(atendimento.numeroCarteira)],
      ['Especialidade', nomeLegivel(atendimento.especialidadeDescricao)],
      ['Profissional de Saúde', nomeLegivel(atendimento.profissionalNome)],
      ['Unidade', unidadeLegivel(atendimento.unidadeDescricao, atendimento.profissionalNome)],
      ['Endereço', atendimento.unidadeEndereco],
    ];
  });
  private readonly acoes = computed(() => {
    const online = this.online();
    // The two values worked out here come after the configuration, so they win over fields of the
    // same name in it.
    const regras = {
      ...this.shared.configuracao(),
      online,
      integracaoSimples: this.shared.integracaoSimples(),
    };
    const teleconsulta =
      online && this.shared.configuracaoAgendamento()?.idTenant === TENANT_COM_TELECONSULTA;
    return acoesDaTeleconsulta(this.atendimento(), regras).map((acao) => ({
      acao,
      ...ROTULOS[acao],
      ...(acao === 'cancelar' && teleconsulta && { nome: 'Cancelar Teleconsulta' }),
    }));
  });

  /** The action for the next step of the consultation. Its button is always in view, at the bottom. */
  protected readonly principal = computed(() =>
    this.acoes().find(({ acao }) => acao !== 'reagendar' && acao !== 'cancelar'),
  );
  /**
   * The comparison is by identity. It works because `principal` picks its item from the same
   * computed array. For situation '0', `principal` is 'confirmar' and 'reagendar' and 'cancelar'
   * remain here; without a main action, this holds the whole list.
   */
  protected readonly outras = computed(() =>
    this.acoes().filter((item) => item !== this.principal()),
  );

  constructor() {
    super();
    // The situation may have changed while the member was on another page.
    aoVoltar(() => this.carga.reload());
    enquantoEspera(
      () => salaPodeAbrir(this.atendimento()),
      () => void this.acompanhar(),
    );
  }

  /**
   * Does nothing while another action runs. The choice is stored only after that check, so a
   * second tap can't move the busy mark to another button.
   */
  protected executar(acao: AcaoDaTeleconsulta, daPagina: ChaveDoAtendimento): void {
    if (this.ocupado()) return;
    this.escolhida.set(acao);
    const atendimento = this.atendimento();
    // If the member has come from a message, the URL doesn't name the patient. The loaded consultation does.
    const chave = {
      ...daPagina,
      carteira: atendimento.numeroCarteira ?? daPagina.carteira,
      nomePaciente: atendimento.pacienteNome ?? daPagina.nomePaciente,
    };
    switch (acao) {
      case 'renovar':
        return void this.atualizar(this.consultaService.renovarConsulta(chave));
      case 'confirmar':
        return void this.atualizar(this.consultaService.confirmarConsulta(chave, atendimento));
      case 'iniciar':
        // The instruction room is skipped for an immediate consultation and for configuration 1.
        // The last argument is called only if the URL of the room is missing.
        return void this.conduzir.entrar(
          atendimento,
          salaDoPaciente(
            atendimento.tipo === 'Imediato' ||
              this.shared.configuracaoAgendamento()?.idAgendamentoApiConfiguracao === 1,
          ),
          () => this.relerParaEntrar(acao),
        );
      case 'externo':
        return void this.conduzir.entrar(atendimento, 'urlAtendimentoExterno', () =>
          this.relerParaEntrar(acao),
        );
      case 'questionario':
        return this.conduzir.preencherQuestionario(atendimento);
      // Moving and cancelling give up the current booking, so nothing is sent until the member
      // agrees. The callbacks keep the consultation as it was when the question was asked.
      case 'reagendar':
        return this.conduzir.perguntar(
          'Reagendar Atendimento',
          'Essa ação irá cancelar o seu agendamento atual e será necessário escolher uma nova data e hora para sua consulta, deseja continuar?',
          () => this.reagendar(atendimento),
        );
      case 'cancelar':
        return this.conduzir.perguntar(
          'Cancelar Agendamento',
          'Essa operação não poderá ser desfeita!',
          () => this.cancelarAtendimento(chave, atendimento),
        );
    }
  }

  private readonly reagendar = umaVez(async (atendimento: AtendimentoTeleconsulta) => {
    try {
      // Preparing and opening are separate steps: `preparar` returns the function that opens the
      // agenda, and `aindaAqui` stands between the two. An error in either step reaches the same
      // `catch`.
      const abrirAgenda = await aindaAqui(
        this.reagendamentoService.preparar(atendimento, this.online()),
      );
      await abrirAgenda();
    } catch (erro) {
      // Must come before the notice, which appears only if this call returns.
      deixarPassar(erro);
      const semMotivo = 'Ocorreu um erro ao processar a operação. Tente novamente mais tarde';
      void this.aviso.mostrar(motivoDaFalha(erro) || semMotivo, 5000, 'danger');
    }
  });

  /** Loads the consultation again while the member waits, so that they see the queue move and the room open. */
  private async acompanhar(): Promise<void> {
    const chave = this.chave();
    if (!chave || this.ocupado()) return;
    // Remembered by reference, to tell after the wait whether `carga` has received another value.
    const antes = valorDe(this.carga);
    const atual = await dadosOuNada(this.consultaService.obterConsulta(chave, true));
    // Ignore this answer if a newer one has come in the meantime or is being loaded.
    const emDia = antes === valorDe(this.carga) && !this.carga.isLoading();
    // The page is checked for a running action a second time, because one may have started during
    // the wait. Setting the value then could change the buttons under the member's finger.
    if (atual && emDia && !this.ocupado()) this.carga.set(atual);
  }

  private async atualizar(pedido: Observable<ApiResponse>): Promise<void> {
    // After a write that didn't succeed, the page keeps the consultation it shows.
    if (!(await this.envio.gravar(pedido))) return;
    this.carga.reload();
    // The top of the page shows the new situation.
    void this.conteudo().scrollToTop();
  }

  /**
   * Called by `entrar` when the URL is missing. Unlike `acompanhar`, it lets errors through, since
   * `entrar` shows the reason to the member.
   */
  private async relerParaEntrar(
    entrada: AcaoDaTeleconsulta,
  ): Promise<AtendimentoTeleconsulta | undefined> {
    const chave = this.chave();
    if (!chave) return undefined;
    const atual = await aindaAqui(
      firstValueFrom(soDados(this.consultaService.obterConsulta(chave))),
    );
    // The value must be set before `acoes` is read, so that the actions reflect the new situation.
    // If it went from '6' to '2', 'iniciar' is gone: the result is undefined, no room opens, and
    // the page already shows the change.
    this.carga.set(atual);
    return this.acoes().some(({ acao }) => acao === entrada) ? atual : undefined;
  }

  private async cancelarAtendimento(
    chave: ChaveDoAtendimento,
    atendimento: AtendimentoTeleconsulta,
  ): Promise<void> {
    // `cancelar` throws unless the back end confirms, so the message below is shown only for a
    // confirmed cancellation. Closing it leads to the history, so this page isn't loaded again.
    const cancelado = await this.envio.executar(() => this.conduzir.cancelar(chave, atendimento));
    if (!cancelado || this.envio.abandonado) return;
    const props = {
      imagerUrl: TeleconsultaUtils.successImgUrl,
      title: 'Atenção',
      description: 'Agendamento cancelado com sucesso!',
    };
    await this.modalService.presentModal(
      comOk(props, () => this.shared.voltarAoHistorico()),
      'alert',
      false,
    );
  }
}
