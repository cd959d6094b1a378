/*
 * Loads a plan's invoices page by page once access is granted, and lets the member copy their
 * payment codes or open the PDF sheet. The chosen tab sets what is requested, and the answer is
 * then filtered again by each invoice's own state. The configuration and the related sections load
 * without waiting for access. Granted access can also bring up, at most once per page instance, an
 * invitation to the digital invoice, which leads into `onFaturaDigital`. Coming back to the page
 * reloads the configuration and the invoices, but not the sections.
 */
import {
  Component,
  computed,
  effect,
  inject,
  input,
  resource,
  signal,
  untracked,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { semEsperarDemais } from '#core/http/consulta';
import { dadosOuNada, exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { aindaAqui, marcarLugar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import type { FiltroComponent } from '#ui/overlays/filtro/filtro-component';
import {
  type FiltroEscolhido,
  opcoesFiltroProduto,
} from '#ui/overlays/filtro/opcoes-filtro-produto';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import type { FaturaPlano } from '../../../lines/payments/faturas';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { AcessoDoBeneficiario } from '../../shared/acesso-do-beneficiario';
import { EntregaService } from '../../shared/entrega-service';
import { EsperaDeAcessoComponent } from '../../shared/espera-de-acesso-component';
import { GerarFaturaComponent } from '../gerar-fatura/gerar-fatura-component';
import { ProdutosFaturaCardComponent } from '../produtos-fatura-card/produtos-fatura-card-component';
import { abasDeFaturas } from '../situacao-da-fatura';

/**
 * `undefined` in the type lets `includes` take a section that has no function id. As it isn't in
 * the list, such a section is left out.
 */
const RELACIONADAS: readonly (number | undefined)[] = [
  TipoFuncionalidade.ExtratoDeCoparticipacao,
  TipoFuncionalidade.InformeDeRendimentos,
];

/** The invoices of a cooperative's plan, pending and paid. */
@Component({
  selector: 'app-minhas-faturas',
  imports: [
    CarregandoComponent,
    CustomSegmentComponent,
    EsperaDeAcessoComponent,
    EstadoDaListaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    ProdutosFaturaCardComponent,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    VazioComponent,
  ],
  templateUrl: './minhas-faturas-page.html',
  host: { line: 'plano' },
})
export class MinhasFaturasPage {
  private readonly acoes = inject(AreaSecaoAcoesService);
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly entrega = inject(EntregaService);
  private readonly financeiro = inject(GestaoFinanceiraService);
  private readonly folhaService = inject(FolhaService);
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);

  /** The product line whose invoices are meant, or "all". */
  readonly filtro = input<string>();
  readonly titulo = input<string>();
  readonly configuracoes = input<string>();
  readonly configuracao = input<string>();

  /**
   * `configuracoes` wins when both inputs are given. They are read through a function because
   * inputs don't have their values yet while the fields are being initialised.
   */
  protected readonly acesso = new AcessoDoBeneficiario<{
    exibirModalInformativaAdesaoFaturaDigital: boolean;
  }>(TipoFuncionalidade.GestaoFinanceira, () => this.configuracoes() ?? this.configuracao());

  protected readonly acoesDoCabecalho = computed((): HeaderAction[] =>
    (this.filtro() ?? 'all') === 'all'
      ? [{ icon: 'fal fa-sliders-h', nome: 'Filtrar', fn: () => this.openFilter() }]
      : [],
  );
  /**
   * All lines start out ticked. A plain field is enough, as it is read just when the filter opens
   * and no computed value depends on it.
   */
  private linhas: readonly string[] = opcoesFiltroProduto.map(({ key }) => key);

  protected readonly abas = abasDeFaturas();
  protected readonly aba = signal<unknown>('pendentes');
  protected readonly pendentes = computed(() => this.aba() === 'pendentes');

  /**
   * Without access the params are `false`, so there is no tab to ask for. Pending invoices are
   * requested with 1 and paid ones with 0. Switching the tab changes the params, and with them the
   * list.
   */
  protected readonly faturas = listaPaginada({
    params: () => this.acesso.liberado() && { pendentes: this.pendentes() },
    stream: ({ params, pagina }) =>
      this.financeiro
        .GetHistoricoPagamentoVestraSituacao(params.pendentes ? 1 : 0, pagina)
        .pipe(map(exigirLista)),
    tamanho: 10,
    chave: ({ codigoFatura }) => codigoFatura,
  });

  /** Each invoice goes by its own state: the answer for one tab may hold invoices of the other. */
  protected readonly daAba = computed(() =>
    this.faturas
      .atuais()
      .filter(
        ({ statusFaturas }) => (statusFaturas?.pendente ?? this.pendentes()) === this.pendentes(),
      ),
  );

  /**
   * Counts the invoices of the current tab, not the raw list: if 10 paid invoices are at hand
   * under the pending tab, the count is 0 and the condition stays false while loading. Any other
   * status makes it true, even with an empty list.
   */
  protected readonly viuFaturas = semEsperarDemais(
    () => this.daAba().length || this.faturas.status() !== 'loading',
  );

  private readonly parametros = resource({
    loader: () => dadosOuNada(this.financeiro.GetConfiguracaoFaturaDigital()),
  });
  /**
   * Only a clear "no" from the back end hides the second copies. Without an answer the member must still be
   * able to pay.
   */
  protected readonly emiteSegundaVia = computed(
    () => this.parametros.value()?.emiteSegundaVia !== false,
  );

  /**
   * Without an answer the value is `undefined`, which differs from an empty list: that one means
   * that neither related function is on offer.
   */
  protected readonly secoes = resource({
    loader: async () =>
      (await this.areaSecaoService.obterSecoes())?.data.filter(({ idFuncionalidade }) =>
        RELACIONADAS.includes(idFuncionalidade),
      ),
  });

  protected readonly selecionada = signal<FaturaPlano | undefined>(undefined);
  /**
   * Set by `copiar` when the invoice has a Pix code, as there is then a choice to make. Both copy
   * methods clear it.
   */
  protected readonly escolhendoCodigo = signal(false);

  constructor() {
    inject(EventLoggerService).log('gestao_financeira');
    aoVoltar(() => {
      this.parametros.reload();
      this.faturas.reload();
    });
    // Waits for access before reading the configuration. Destroying the effect at that point keeps
    // the invitation from coming up again when access or configuration changes later. Effects run
    // after the constructor, so `convite` is already assigned by then. `untracked` keeps signals
    // read by the invitation from becoming dependencies.
    const convite = effect(() => {
      if (!this.acesso.liberado()) return;
      convite.destroy();
      if (this.acesso.configuracao().exibirModalInformativaAdesaoFaturaDigital) {
        void untracked(() => this.convidarParaFaturaDigital());
      }
    });
  }

  protected copiar(fatura: FaturaPlano): void {
    this.selecionada.set(fatura);
    // With just a barcode line there is nothing to choose, so it is copied at once. With neither
    // code the invoice is merely selected and nothing is copied.
    if (fatura.qrCode) this.escolhendoCodigo.set(true);
    else if (fatura.linhaDigitavel) this.copiaCodigo(fatura.linhaDigitavel);
  }

  protected copiaCodigo(linha: string): void {
    this.escolhendoCodigo.set(false);
    void this.entrega.copiar(linha, `Código de barras copiado:\n${linha}`);
  }

  protected copiarCodigoPix(pix: string): void {
    this.escolhendoCodigo.set(false);
    void this.entrega.copiar(pix, `Código PIX copiado:\n${pix}`, 5000);
  }

  protected baixarPDF({ codigoFatura, arquivoPdf, linkFatura }: FaturaPlano): void {
    // Invoice 123 gets the name `fatura-123`, without `.pdf`, because the sheet's message adds
    // that itself.
    const documento = { nome: `fatura-${codigoFatura}`, base64: arquivoPdf, link: linkFatura };
    void this.folhaService.abrir(() => Promise.resolve(GerarFaturaComponent), { documento });
  }

  /**
   * Only remembers which lines are ticked. The list stays as it is: the back end sends no invoices but the
   * plan's.
   */
  private async openFilter(): Promise<void> {
    const resultado = await this.folhaService.abrir<FiltroComponent, FiltroEscolhido>(
      () => import('#ui/overlays/filtro/filtro-component').then((m) => m.FiltroComponent),
      { allChecked: this.linhas },
    );
    // A result without `dismissed` leaves the earlier ticks alone. With it, a missing `allChecked`
    // counts as nothing ticked, and the next opening starts from there.
    if (resultado?.dismissed) this.linhas = resultado.allChecked ?? [];
  }

  /** Members who have enrolled don't see the introduction. */
  protected readonly onFaturaDigital = umaVez(async () => {
    const status = await aindaAqui(dadosOuNada(this.financeiro.statusAdesaoFaturaDigital()));
    // Without a status the member counts as not enrolled and gets the introduction.
    const pagina = status?.adesaoRealizada ? 'cadastro-fatura-digital' : 'fatura-digital';
    await this.navegacao.avancar(['/produtos', pagina]);
  });

  protected onAcaoSecao(secao: Secao): void {
    const queryParams = { defaultHref: '/produtos/gestao-financeira/plano', titulo: secao.nome };
    // Works on a copy, since the section belongs to the loaded list. The section's other route
    // options stay, but its query params are replaced as a whole.
    void this.acoes.onAcaoSecao({ ...secao, rotaOpcoes: { ...secao.rotaOpcoes, queryParams } });
  }

  private async convidarParaFaturaDigital(): Promise<void> {
    // Must be taken before the request, so that the check after the wait can tell whether the
    // member is still in the same place.
    const aqui = marcarLugar();
    const status = await dadosOuNada(this.financeiro.statusAdesaoFaturaDigital());
    // Silence is the default: no status, no permission to enrol, a finished enrolment or a page
    // left meanwhile each end it here. An invitation on top of another page would be out of place.
    if (!status?.permiteAdesao || status.adesaoRealizada || !aqui()) return;
    await confirmar(
      this.modalService,
      {
        imagerUrl: 'assets/img/produtos/fatura-digital.svg',
        title: 'Receba sua fatura por e-mail',
        description: 'Com a fatura digital você paga onde estiver, sem esperar pelo correio.',
        sim: 'Conhecer',
        nao: { label: 'Agora não', fill: 'clear' },
        simPrimeiro: true,
        showCloseButton: true,
      },
      () => void this.onFaturaDigital(),
    );
  }
}
