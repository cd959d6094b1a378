import { Component, computed, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { aoVoltar } from '#core/navigation/ao-voltar';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { DetalhesBodyService } from '../../shared/body/detalhes-body-service';
import { CORES_DO_CORPO, GraficoCorpoComponent } from '../../shared/charts/grafico-corpo-component';
import { JanelasDoGraficoService } from '../../shared/charts/janelas-do-grafico-service';
import {
  PeriodoGraficoStoreService,
  entradaDoPeriodo,
} from '../../shared/charts/periodo-grafico-store-service';
import { PeriodoHelper } from '../../shared/charts/periodo-helper';
import { aoMudarDados } from '../shared/ao-mudar-dados';
import { JanelasService } from '../shared/janelas-service';
import { type Periodo, PeriodoComponent } from '../shared/periodo-component';
import { GRUPOS_DO_CORPO, MetricaDoCorpo, criarMetricasCorpo } from './metricas-corpo';
import { RegistroMedidasModalComponent } from './registro-medidas-modal-component';
import { TabelasDoCorpoComponent } from './tabelas-do-corpo-component';

const GRAFICO_PERIODO = 'detalhes-body';
const JA_EXIBIU_DICA = 'jaExibiuCorpo';

/** One group of body values over a period, as charts or as tables. */
@Component({
  selector: 'app-detalhes-body-valores',
  imports: [
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    GraficoCorpoComponent,
    IonContent,
    LinhaComponent,
    PeriodoComponent,
    TabelasDoCorpoComponent,
  ],
  templateUrl: './detalhes-body-valores-page.html',
  host: { line: 'bemestar', categoria: 'corpo' },
  styles: 'h2 { flex: 1; }',
})
export class DetalhesBodyValoresPage {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly janelas = inject(JanelasService);
  private readonly janelasDoGrafico = inject(JanelasDoGraficoService);
  private readonly periodoStore = inject(PeriodoGraficoStoreService);
  private readonly metricas = criarMetricasCorpo(inject(DetalhesBodyService));

  /** The number of the group that is shown: 1, 2 or 3. */
  readonly pagina = input<string>();

  private readonly tabelas = viewChild(TabelasDoCorpoComponent);
  private readonly cargas = signal(0);
  protected readonly tiposDeDados = GRUPOS_DO_CORPO;
  protected readonly grupo = linkedSignal(
    () => GRUPOS_DO_CORPO[Number(this.pagina()) - 1] ?? GRUPOS_DO_CORPO[0],
  );
  protected readonly periodo = signal<Periodo>('semanal');
  protected readonly visualizacaoTabela = signal(false);
  protected readonly modoExclusao = signal(false);
  protected readonly showValores = signal(false);
  protected readonly dica = signal(false);
  protected readonly encerrarExclusao = () => this.modoExclusao.set(false);
  /** A `PeriodoHelper` is filled only once: each load takes new ones. */
  protected readonly graficos = computed(() => {
    this.cargas();
    return this.metricas[this.grupo().tipoEnum - 1].map((metrica) => ({
      metrica,
      dias: PeriodoHelper.de(this.periodo(), 'DD/MM/YYYY'),
    }));
  });
  protected readonly actions = computed<HeaderAction[]>(() => {
    if (this.modoExclusao())
      return [{ icon: 'fal fa-trash-alt', fn: () => this.tabelas()?.removerSelecionados() }];
    const tabela = this.visualizacaoTabela();
    return [
      {
        icon: tabela ? 'fal fa-chart-bar' : 'fal fa-table',
        nome: tabela ? 'Ver gráficos' : 'Ver tabelas',
        fn: () => this.visualizacaoTabela.set(!tabela),
      },
      { icon: 'fal fa-plus', fn: () => this.janelas.abrir(RegistroMedidasModalComponent) },
    ];
  });

  constructor() {
    aoMudarDados(() => this.carregar());
    // While the member is marking records for deletion, the tables must not change.
    aoVoltar(() => this.modoExclusao() || this.carregar());
    void this.armazenamento.get(JA_EXIBIU_DICA).then((exibiu) => {
      this.dica.set(!exibiu);
      return this.armazenamento.set(JA_EXIBIU_DICA, 'true');
    });
  }

  private carregar(): void {
    this.cargas.update((cargas) => cargas + 1);
  }

  /**
   * The enlarged chart starts with the page's period. The page then takes over the period that was chosen
   * there.
   */
  protected async expandir(metrica: MetricaDoCorpo): Promise<void> {
    const entrada = entradaDoPeriodo(this.periodo());
    this.periodoStore.setState({ [GRAFICO_PERIODO]: entrada });
    await this.janelasDoGrafico.expandir({
      ...CORES_DO_CORPO,
      metrica,
      grafico: this.metricas[this.grupo().tipoEnum - 1],
      tituloDoGrupo: this.grupo().nome,
      possuiMarcador: true,
      segmentSelected: entrada.periodo,
      categoria: 'corpo',
      graficoPeriodo: GRAFICO_PERIODO,
    });
    const { periodo, dataInicio, dataFim } = this.periodoStore.obter(GRAFICO_PERIODO);
    if (periodo && periodo !== 'personal') this.periodo.set(periodo);
    else if (dataInicio && dataFim)
      this.periodo.set({ periodo_inicial: dataInicio, periodo_final: dataFim });
  }
}
