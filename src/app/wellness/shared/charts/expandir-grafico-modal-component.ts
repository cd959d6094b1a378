import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { map } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { ModalController } from '#core/overlays/modal-controller';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { BarrasComponent } from './barras-component';
import { EscolherMetricaModalComponent } from './escolher-metrica-modal-component';
import { EsperaDoGraficoComponent } from './espera-do-grafico-component';
import type { ExpandirGraficoModalConfig } from './expandir-grafico-modal-config';
import type { MetricaGrafico } from './metrica-grafico';
import { PeriodoGraficoStoreService } from './periodo-grafico-store-service';
import { type PeriodoEscolhido, PeriodoHelper, type TipoPeriodo } from './periodo-helper';
import { SelecionarPeriodoModalComponent } from './selecionar-periodo-modal-component';

const SEGMENTOS = [
  { value: 'semanal', label: '7 dias' },
  { value: 'mensal', label: '30 dias' },
  { value: 'personal', label: 'Outro período' },
] as const;

/** A chart as large as the screen allows, over a period of the member's choice. */
@Component({
  selector: 'zad-iziro-expandir-grafico-modal',
  imports: [BarrasComponent, CustomSegmentComponent, EsperaDoGraficoComponent, FolhaComponent],
  templateUrl: './expandir-grafico-modal-component.html',
  styleUrl: './grafico.scss',
  host: {
    style:
      'display: flex; flex-direction: column; height: 100%; --altura-do-grafico: max(223px, 52vh)',
  },
})
export class ExpandirGraficoModalComponent {
  protected readonly modalController = inject(ModalController);
  private readonly folhaService = inject(FolhaService);
  private readonly periodoGraficoStoreService = inject(PeriodoGraficoStoreService);

  readonly config = input.required<ExpandirGraficoModalConfig>();

  protected readonly metrica = linkedSignal(() => this.config().metrica);
  protected readonly aparencia = computed(() => ({
    ...this.config(),
    yAxisTicks: this.config().yAxisTicks ?? this.metrica().marcasDe(valorDe(this.dias)),
    pressaoArterial: this.metrica().unidademedida === 'mmHg',
  }));
  protected readonly segmentos = computed(() =>
    SEGMENTOS.filter(({ value }) => this.config().segmentsHabilitados?.includes(value) ?? true).map(
      (segmento) => ({ ...segmento }),
    ),
  );
  protected readonly tipo = linkedSignal<TipoPeriodo>(() => {
    const pedido = this.segmentos().find(({ value }) => value === this.config().segmentSelected);
    return (pedido ?? this.segmentos()[0]).value;
  });
  private readonly escolhido = linkedSignal<PeriodoEscolhido | undefined>(() => {
    const { dataInicio, dataFim } = this.periodoGraficoStoreService.obter(
      this.config().graficoPeriodo,
    );
    return dataInicio && dataFim
      ? { periodo_inicial: dataInicio, periodo_final: dataFim }
      : undefined;
  });
  /** Undefined until the member has chosen the days of a "personal" period. */
  protected readonly periodo = computed(() => {
    const tipo = this.tipo();
    return tipo === 'personal' ? this.escolhido() : tipo;
  });

  protected readonly dias = recurso({
    params: () => {
      const periodo = this.periodo();
      return periodo && { periodo, metrica: this.metrica() };
    },
    stream: ({ params: { periodo, metrica } }) => {
      const formato = this.config().periodoHelperGraficoFormat ?? 'DD/MM/YYYY';
      const dias = PeriodoHelper.de(periodo, formato);
      return metrica
        .metodoBusca(dias)
        .pipe(map((resposta) => metrica.metodoTransformacao(resposta, dias).getValues()));
    },
  });

  protected async escolher(segmento: unknown): Promise<void> {
    const tipo = segmento as TipoPeriodo;
    this.tipo.set(tipo);
    this.escolhido.set(undefined);
    if (tipo === 'personal') {
      this.escolhido.set(
        await this.folhaService.abrir(async () => SelecionarPeriodoModalComponent, {}),
      );
    }
    if (!this.periodo()) return;
    this.periodoGraficoStoreService.setState({
      [this.config().graficoPeriodo ?? '']: {
        periodo: tipo,
        dataInicio: this.escolhido()?.periodo_inicial ?? null,
        dataFim: this.escolhido()?.periodo_final ?? null,
      },
    });
  }

  protected async trocarMetrica(): Promise<void> {
    const { grafico: metricas, tituloDoGrupo: titulo } = this.config();
    const escolhida: MetricaGrafico | undefined = await this.folhaService.abrir(
      async () => EscolherMetricaModalComponent,
      { titulo, metricas, atual: this.metrica() },
    );
    if (escolhida) this.metrica.set(escolhida);
  }
}
