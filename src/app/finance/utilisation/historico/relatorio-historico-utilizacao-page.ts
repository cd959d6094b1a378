import { UpperCasePipe } from '@angular/common';
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { lerChaves } from '#core/cms/ler-chaves';
import { EventLoggerService } from '#core/device/event-logger-service';
import { aoResponder, consulta, listaDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { listaPaginada } from '#core/http/lista-paginada';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { DinheiroPipe } from '#core/text/dinheiro-pipe';
import { juntar } from '#core/text/juntar';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { AcessoDoBeneficiario } from '../../shared/acesso-do-beneficiario';
import { EsperaDeAcessoComponent } from '../../shared/espera-de-acesso-component';
import { requisicaoDoFiltro, resumoDoFiltro, semRepetidas } from '../regras-do-filtro';
import { RelatorioHistoricoUtilizacaoFiltroStoreService } from '../relatorio-historico-utilizacao-filtro-store-service';
import { RelatorioHistoricoUtilizacaoService } from '../relatorio-historico-utilizacao-service';
import type { ConfiguracaoUtilizacao, HistoricoUtilizacaoGuia } from '../utilizacao';
import { GuiaUtilizadaComponent } from './guia-utilizada-component';

const PRODUTO = 'saudeSingular';

/** The consultations, exams and hospital stays of the selected person. */
@Component({
  selector: 'app-relatorio-historico-utilizacao',
  imports: [
    DataMomentPipe,
    DinheiroPipe,
    EsperaDeAcessoComponent,
    EstadoDaListaComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    TitleCasePipe,
    UpperCasePipe,
    VazioComponent,
  ],
  templateUrl: './relatorio-historico-utilizacao-page.html',
  styles: `
    /* In large letters the amount stands under the kind of care. */
    .topo {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--space-2);
    }

    .ui-row-title {
      flex: 1 1 6rem;
      min-width: 0;
      hyphens: auto;
    }

    .ui-row-value {
      margin-inline-start: auto;
    }
  `,
  host: { line: 'plano' },
})
export class RelatorioHistoricoUtilizacaoPage {
  private readonly folhaService = inject(FolhaService);
  private readonly servico = inject(RelatorioHistoricoUtilizacaoService);
  private readonly store = inject(RelatorioHistoricoUtilizacaoFiltroStoreService);

  readonly titulo = input<string>();
  readonly configuracoes = input<string>();
  readonly configuracao = input<string>();
  readonly defaultHref = input<string>();

  protected readonly acesso = new AcessoDoBeneficiario<ConfiguracaoUtilizacao>(
    TipoFuncionalidade.HistoricoDeUtilizacao,
  );
  protected readonly ocultarValor = computed(
    () =>
      lerChaves<ConfiguracaoUtilizacao>(this.configuracao() ?? this.configuracoes()).ocultarValor ??
      this.acesso.configuracao().ocultarValor,
  );

  private readonly filtro = toSignal(this.store.select(PRODUTO), { requireSync: true });
  protected readonly resumo = computed(() => resumoDoFiltro(this.filtro()));

  protected readonly guias = listaPaginada({
    params: () => {
      const carteira = this.acesso.liberado()?.numeroCarteira;
      return carteira ? { carteira, filtro: this.filtro() } : undefined;
    },
    stream: ({ params: { carteira, filtro }, pagina }) => {
      // If the kinds of care could not be loaded, load them again together with the list.
      if (this.tipos.status() === 'error') this.tipos.reload();
      return (
        resumoDoFiltro(filtro).length
          ? this.servico.postFiltroUtilizacao(requisicaoDoFiltro(filtro, carteira, pagina))
          : this.servico.getHistoricoUtilizacaoCarteira(pagina)
      ).pipe(map(exigirLista));
    },
    tamanho: 10,
  });
  protected readonly utilizacoes = computed(() => semRepetidas(this.guias.atuais()));

  protected readonly tipos = consulta(
    () => this.servico.getFiltrosAtendimentosHistoricoUtilizacao(),
    exigirLista,
  );
  private readonly aoChegaremOsTipos = aoResponder(this.tipos);

  protected readonly acoes: HeaderAction[] = [
    { icon: 'fal fa-sliders-h', nome: 'Filtrar', fn: () => this.openFilter() },
  ];

  constructor() {
    aoVoltar(() => this.guias.reload());
    inject(EventLoggerService).logPageView('historico-utilizacao');
    // Reset the filter when the page opens, and when the member chooses another person.
    effect(() => {
      if (!this.acesso.liberado()) untracked(() => this.limparFiltro());
    });
  }

  /** Empty until the kinds of care have loaded. */
  protected tipoDe({ tipoAtendimento }: HistoricoUtilizacaoGuia): string {
    if (!this.tipos.hasValue()) return '';
    const tipo = this.tipos.value().find(({ codigo }) => mesmoCodigo(codigo, tipoAtendimento));
    return tipo?.descricao ?? 'Outras Despesas';
  }

  protected tituloDe(guia: HistoricoUtilizacaoGuia): string {
    return juntar(' · ', this.tipoDe(guia), guia.especialidade);
  }

  protected limparFiltro(): void {
    this.store.clearFiltroState(PRODUTO);
  }

  protected selecionarGuia(guia: HistoricoUtilizacaoGuia): void {
    void this.folhaService.abrir(() => Promise.resolve(GuiaUtilizadaComponent), {
      guia,
      tipo: this.tipoDe(guia),
      configuracao: this.acesso.configuracao(),
    });
  }

  private readonly openFilter = umaVez(async () => {
    // The filter offers the kinds of care.
    await aindaAqui(this.aoChegaremOsTipos());
    const { habilitarFiltroPorMes = false, habilitarFiltroPorEspecialidade = false } =
      this.acesso.configuracao();
    void this.folhaService.abrir(
      () =>
        import('../filtro/filtro-historico-utilizacao-component').then(
          (m) => m.FiltroHistoricoUtilizacaoComponent,
        ),
      {
        produto: PRODUTO,
        habilitarFiltroPorMes,
        habilitarFiltroPorEspecialidade,
        atendimentos: listaDe(this.tipos),
      },
    );
  });
}
