import { Service, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { configuracaoDaSecao } from '#core/cms/configuracao-da-secao';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import type { ConfiguracaoTeleconsulta } from './models/configuracao-teleconsulta';
import type {
  AtendimentoTipoTeleconsulta,
  Codigo,
  EspecialidadeTeleconsulta,
  LocalMedicoReferencia,
  MedicoTeleconsulta,
  ServicoTeleconsulta,
  UnidadeTeleconsulta,
} from './models/escolhas';
import type {
  ReagendamentoTeleconsulta,
  SolicitacaoTeleconsulta,
} from './models/solicitacao-teleconsulta';
import { BeneficiarioService } from './services/beneficiario-service';

/** Stands for "my reference doctor" among the specialties of a personal plan. */
export const MEDICO_DE_REFERENCIA = '999';

/** What the member has chosen so far for one request. */
export interface Pedido {
  /** "agendada" or "imediata". */
  tipoAgendamento?: string;
  especialidade?: EspecialidadeTeleconsulta;
  servico?: ServicoTeleconsulta;
  atendimentoTipo?: AtendimentoTipoTeleconsulta;
  unidade?: UnidadeTeleconsulta;
  /** The places that there were to choose from. */
  unidades?: UnidadeTeleconsulta[];
  medico?: MedicoTeleconsulta;
  locaisMedicoReferencia?: LocalMedicoReferencia[];
  consulta?: SolicitacaoTeleconsulta;
  /** An existing booking is being moved. */
  reagendar?: boolean;
  reagendamento?: ReagendamentoTeleconsulta;
}

/** What the pages of a request hand to each other, and the switches that they follow. In memory only. */
@Service()
export class SharedTeleconsultaService {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly beneficiarioService = inject(BeneficiarioService);
  private readonly configStore = inject(ConfigStore);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly configuracao = signal<ConfiguracaoTeleconsulta>({});
  readonly configuracaoAgendamento = toSignal(this.configStore.select('configuracaoAgendamento'));
  readonly planoPersonal = signal<boolean | undefined>(undefined);
  readonly pedido = signal<Pedido>({});
  /** The consent term that the member has accepted. */
  termo?: { termoId: Codigo };

  readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).state, { requireSync: true });
  readonly beneficiario = computed(() => this.selecao().beneficiarioSelecionado);

  /** The agenda itself tells times in person from those by video, and the term comes last. */
  readonly agendaUnica = computed(() => {
    const configuracao = this.configuracaoAgendamento();
    return configuracao?.ativo === true && configuracao.idAgendamentoApiConfiguracao === 1;
  });

  /** The cooperative's system needs no units, services or kinds of attendance, and moves no bookings. */
  readonly integracaoSimples = computed(() =>
    [1, 3].includes(this.configuracaoAgendamento()?.idAgendamentoApiConfiguracao ?? 0),
  );

  readonly comMedicoDeReferencia = computed(
    () =>
      !!this.configuracao().validarPlanoPersonal &&
      !!this.planoPersonal() &&
      String(this.pedido().especialidade?.codigo) === MEDICO_DE_REFERENCIA,
  );

  private carga?: Promise<void>;

  constructor() {
    aoEncerrarSessao(() => {
      this.configuracao.set({});
      this.planoPersonal.set(undefined);
      this.pedido.set({});
      this.termo = this.carga = undefined;
    });
  }

  anotar(parte: Pedido): void {
    this.pedido.update((pedido) => ({ ...pedido, ...parte }));
  }

  /** Reads both configurations anew. What can't be read stays as it was. */
  configurar(): Promise<void> {
    const carga: Promise<void> = Promise.all([
      this.areaSecaoService.obterSecoes(),
      dadosOuNada(this.configuracaoService.getConfiguracaoAgendamento()),
    ]).then(([secoes, agendamento]) => {
      if (this.carga !== carga) return;
      if (secoes)
        this.configuracao.set(configuracaoDaSecao(secoes.data, TipoFuncionalidade.Teleconsulta));
      if (agendamento) this.configStore.setConfigAgendamentoConsulta(agendamento);
    });
    return (this.carga = carga);
  }

  /** For pages that may be opened by their address alone. */
  configurado(): Promise<void> {
    return this.carga ?? this.configurar();
  }

  /** Begins a request for the selected person, at its first page. */
  async solicitar(): Promise<void> {
    await this.configurado();
    const produto = this.beneficiario()?.codigoProduto;
    const personal =
      produto && this.configuracao().validarPlanoPersonal
        ? await dadosOuNada(this.beneficiarioService.planoEhPersonal(produto))
        : undefined;
    this.planoPersonal.set(personal ?? undefined);
    this.pedido.set({});
    this.termo = undefined;
    await this.abrir(this.agendaUnica() ? 'formulario-solicitacao' : 'tipo-solicitacao');
  }

  abrir(pagina: string, queryParams?: Record<string, unknown>): Promise<boolean> {
    return this.navegacaoService.avancar(`/produtos/saude-singular-teleconsulta/${pagina}`, {
      queryParams,
    });
  }

  voltarAoHistorico(): Promise<boolean> {
    return this.navegacaoService.voltarPara('/produtos/saude-singular-teleconsulta/historico');
  }
}
