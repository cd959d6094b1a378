import { Injector, Service, computed, inject, runInInjectionContext, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { configuracaoDaSecao } from '#core/cms/configuracao-da-secao';
import { dadosEmTempo, dadosOuNada, semSegurar } from '#core/http/dados-da-resposta';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import type { Beneficiario } from '#core/models/beneficiario';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import type { ConfiguracaoTeleconsulta } from './models/configuracao-teleconsulta';
import type { SolicitacaoTeleconsulta } from './models/solicitacao-teleconsulta';
import { BeneficiarioService } from './services/beneficiario-service';
import { type Pedido, SolicitacaoEmAndamento } from './solicitacao-em-andamento';

/** Stands for "my reference doctor" among the specialties of a personal plan. */
export const MEDICO_DE_REFERENCIA = '999';

/** Starts booking requests, opens their pages, and keeps the settings that these follow. In memory only. */
@Service()
export class SharedTeleconsultaService {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly beneficiarioService = inject(BeneficiarioService);
  private readonly configStore = inject(ConfigStore);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly injector = inject(Injector);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly configuracao = signal<ConfiguracaoTeleconsulta>({});
  readonly configuracaoAgendamento = toSignal(this.configStore.select('configuracaoAgendamento'));
  readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).state, { requireSync: true });

  /**
   * True if there is one agenda for both types of consultation. Each time then says whether it is in person or
   * by video, and the consent comes last.
   */
  readonly agendaUnica = computed(() => {
    const configuracao = this.configuracaoAgendamento();
    return configuracao?.ativo === true && configuracao.idAgendamentoApiConfiguracao === 1;
  });

  /** The cooperative's system needs no units, services or kinds of attendance, and moves no bookings. */
  readonly integracaoSimples = computed(() =>
    [1, 3].includes(this.configuracaoAgendamento()?.idAgendamentoApiConfiguracao ?? 0),
  );

  private carga?: Promise<void>;
  private lida = false;

  constructor() {
    aoEncerrarSessao(() => {
      this.configuracao.set({});
      this.carga = undefined;
      this.lida = false;
      // Read the signal: until it is read, it keeps its last value, here the old member's family.
      this.selecao();
    });
  }

  /** The person who is selected in the app. The patient of a request may be somebody else. */
  beneficiario(): Beneficiario | undefined {
    return this.selecao().beneficiarioSelecionado;
  }

  /** Reads both configurations anew. What can't be read stays as it was. */
  configurar(): Promise<void> {
    const agendamento = this.configuracaoService.getConfiguracaoAgendamento();
    const carga: Promise<void> = Promise.all([
      this.areaSecaoService.obterSecoes(),
      // Without any settings, wait for them: the next page can't do without.
      dadosOuNada(this.configuracaoAgendamento() ? semSegurar(agendamento) : agendamento),
    ]).then(([secoes, agendamento]) => {
      if (this.carga !== carga) return;
      if (secoes)
        this.configuracao.set(configuracaoDaSecao(secoes.data, TipoFuncionalidade.Teleconsulta));
      if (agendamento) this.configStore.setConfigAgendamentoConsulta(agendamento);
      this.lida ||= !!secoes && (agendamento !== undefined || !!this.configuracaoAgendamento());
    });
    return (this.carga = carga);
  }

  /**
   * Loads the configurations if that hasn't happened yet. For pages that a member may open by their URL alone.
   */
  configurado(): Promise<void> {
    return this.carga ?? this.configurar();
  }

  /**
   * Fails if the configurations can't be loaded. For pages that would otherwise say that the plan offers
   * nothing.
   */
  async exigirConfiguracao(): Promise<true> {
    await this.configurado();
    if (!this.lida) await this.configurar();
    if (!this.lida) throw new Error('A configuração das consultas não foi lida');
    return true;
  }

  /** Begins a request for the selected person, at its first page. */
  readonly solicitar = umaVez(async () => {
    await aindaAqui(this.configurado());
    const solicitacao = await aindaAqui(this.iniciar(this.beneficiario()));
    await this.abrir(
      this.agendaUnica() ? 'formulario-solicitacao' : 'tipo-solicitacao',
      {},
      solicitacao,
    );
  });

  /** Creates a request without opening a page. */
  async iniciar(paciente?: Beneficiario, pedido?: Pedido): Promise<SolicitacaoEmAndamento> {
    const produto = paciente?.codigoProduto;
    // A late answer is stored, and serves the member's next consultation.
    const personal =
      produto && this.configuracao().validarPlanoPersonal
        ? await dadosEmTempo(this.beneficiarioService.planoEhPersonal(produto))
        : undefined;
    const para = runInInjectionContext(this.injector, () => new PessoaDoPedido());
    if (paciente) para.escolher(paciente);
    return new SolicitacaoEmAndamento(para, pedido, personal ?? undefined);
  }

  /** The questions before a consultation. */
  readonly abrirQuestionario = umaVez(
    async (consulta: SolicitacaoTeleconsulta, para?: PessoaDoPedido) => {
      const solicitacao = para
        ? new SolicitacaoEmAndamento(para, { consulta })
        : await aindaAqui(
            this.iniciar(this.daFamilia(consulta.paciente?.numeroCarteira), { consulta }),
          );
      await this.abrir('questionario', {}, solicitacao);
    },
  );

  /** The person of the selected plan who has this card. */
  daFamilia(carteira: string | undefined): Beneficiario | undefined {
    return this.selecao().beneficiariosPlanoSelecionado?.find(
      ({ numeroCarteira }) => numeroCarteira === carteira,
    );
  }

  /** Opens a page of a request. Each page gets the request and passes it on to the next one. */
  abrir(
    pagina: string,
    queryParams?: Record<string, unknown>,
    solicitacao?: SolicitacaoEmAndamento,
    replaceUrl = false,
  ): Promise<boolean> {
    return this.navegacaoService.avancar(`/produtos/saude-singular-teleconsulta/${pagina}`, {
      queryParams,
      state: { solicitacao },
      replaceUrl,
    });
  }

  voltarAoHistorico(): Promise<boolean> {
    return this.navegacaoService.voltarPara('/produtos/saude-singular-teleconsulta/historico');
  }
}
