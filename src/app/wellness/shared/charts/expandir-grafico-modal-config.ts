import type { AparenciaDasBarras } from './barras-component';
import type { MetricaGrafico } from './metrica-grafico';
import type { TipoPeriodo } from './periodo-helper';

export interface ExpandirGraficoModalConfig extends AparenciaDasBarras {
  /** The figure shown first. */
  metrica: MetricaGrafico;
  /** The group of that figure: the title then opens a list of them, named `tituloDoGrupo`. */
  grafico?: readonly MetricaGrafico[];
  tituloDoGrupo?: string;
  /** "semanal" unless given. "personal" takes its days from the period store. */
  segmentSelected?: TipoPeriodo;
  segmentsHabilitados?: readonly TipoPeriodo[];
  /** How the metric names its days; "DD/MM/YYYY" unless given. */
  periodoHelperGraficoFormat?: string;
  categoria?: string;
  /** Under this key the period store learns each period that is chosen. */
  graficoPeriodo?: string;
}
