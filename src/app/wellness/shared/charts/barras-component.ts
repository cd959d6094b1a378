import { Component, ViewEncapsulation, computed, input } from '@angular/core';

import { NgcChartsBarVertical2Component } from '#ui/display/charts/bar/ngc-charts-bar-vertical2-component';
import type { ChartDataItem } from '#ui/display/charts/frame/chart-data';
import type { MetricaGrafico } from './metrica-grafico';
import type { ItemPeriodo } from './periodo-helper';

/** What is left out follows the category around the chart. */
export interface AparenciaDasBarras {
  colorScheme?: { domain: readonly string[] };
  colorFundo?: string | null;
  colorTooltip?: string | null;
  xAxisColor?: string;
  /** The axis begins at the first of them. */
  yAxisTicks?: number[];
  eficiencia?: boolean;
  possuiMarcador?: boolean;
  pressaoArterial?: boolean;
  /** All bars alike, and no balloon. */
  todosAtivos?: boolean;
}

const DA_CATEGORIA = {
  domain: [
    'var(--color-category-tertiary, var(--brand))',
    'var(--color-category-primary, var(--brand))',
  ],
};

/** The days of a period as bars, as wide as its place. */
@Component({
  selector: 'zad-iziro-barras',
  imports: [NgcChartsBarVertical2Component],
  template: `
    @let visual = aparencia();
    <ngc-charts-bar-vertical2
      [results]="barras()"
      [activeEntries]="ultimaMedida()"
      [yAxisLabel]="nome()"
      [scheme]="visual.colorScheme ?? daCategoria"
      [colorFundo]="visual.colorFundo || 'var(--color-category-fundo, var(--brand-soft))'"
      [colorTooltip]="visual.colorTooltip"
      [xAxisColor]="visual.xAxisColor"
      [yAxisTicks]="visual.yAxisTicks"
      [yScaleMin]="visual.yAxisTicks?.[0]"
      [eficiencia]="!!visual.eficiencia"
      [possuiMarcador]="!!visual.possuiMarcador"
      [pressaoArterial]="!!visual.pressaoArterial"
      [todosAtivos]="!!visual.todosAtivos"
      [tooltipAtivo]="!visual.todosAtivos"
      [barPadding]="112 / (dias().length || 1)"
      [rotateXAxisTicks]="dias().length > 7"
      [animations]="false"
      [gradient]="true"
      [xAxis]="true"
      [yAxis]="true"
    />
  `,
  styleUrl: './barras-component.scss',
  // The categories' colours are set on the page or the card around it.
  encapsulation: ViewEncapsulation.None,
})
export class BarrasComponent {
  readonly dias = input.required<ItemPeriodo[]>();
  readonly metrica = input<Pick<MetricaGrafico, 'titulo' | 'unidademedida'>>();
  readonly aparencia = input<AparenciaDasBarras>({});

  /** What is read aloud: one page may have four charts. */
  protected readonly nome = computed(() => {
    const metrica = this.metrica();
    return metrica && `${metrica.titulo} (${metrica.unidademedida})`;
  });
  protected readonly daCategoria = DA_CATEGORIA;
  /** Beyond a week there is no room for the weekdays. */
  protected readonly barras = computed<ChartDataItem[]>(() =>
    this.dias().map((dia) => ({
      ...dia,
      // A day without a value would take the axis down to 0.
      value: this.aparencia().yAxisTicks ? dia.value || undefined : dia.value,
      extra: { ...dia.extra, ...(this.dias().length > 7 && { subtitle: '' }) },
    })),
  );
  /** The balloon tells the latest value, not that today has none yet. */
  protected readonly ultimaMedida = computed(() =>
    this.barras()
      .filter(({ value }) => value)
      .slice(-1),
  );
}
