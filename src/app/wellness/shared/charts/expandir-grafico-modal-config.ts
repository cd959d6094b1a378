import type { AparenciaDasBarras } from './barras-component';
import type { MetricaGrafico } from './metrica-grafico';
import type { TipoPeriodo } from './periodo-helper';

export interface ExpandirGraficoModalConfig extends AparenciaDasBarras {
  /** The metric that is shown first. */
  metrica: MetricaGrafico;
  /**
   * The other metrics of the group. With them, the title opens a list to choose from, which is headed
   * `tituloDoGrupo`.
   */
  grafico?: readonly MetricaGrafico[];
  tituloDoGrupo?: string;
  /**
   * The period that is chosen at first: "semanal" unless given. The days of "personal" are read from
   * `PeriodoGraficoStoreService`.
   */
  segmentSelected?: TipoPeriodo;
  segmentsHabilitados?: readonly TipoPeriodo[];
  /** The format in which the metric names days; "DD/MM/YYYY" unless given. */
  periodoHelperGraficoFormat?: string;
  categoria?: string;
  /** The key under which `PeriodoGraficoStoreService` keeps the chosen period. */
  graficoPeriodo?: string;
}
