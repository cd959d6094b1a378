import { Component, ViewEncapsulation, computed, input } from '@angular/core';

import { NgcChartsBarVertical2Component } from '#ui/display/charts/bar/ngc-charts-bar-vertical2-component';
import type { ChartDataItem } from '#ui/display/charts/frame/chart-data';
import type { MetricaGrafico } from './metrica-grafico';
import type { ItemPeriodo } from './periodo-helper';

/** Colours that are left out are those of the surrounding element's `categoria`. */
export interface AparenciaDasBarras {
  colorScheme?: { domain: readonly string[] };
  colorFundo?: string | null;
  colorTooltip?: string | null;
  xAxisColor?: string;
  /** The values at which the axis has marks. The axis begins at the first of them. */
  yAxisTicks?: number[];
  eficiencia?: boolean;
  possuiMarcador?: boolean;
  pressaoArterial?: boolean;
  /** Draws all bars in the same colour, and no balloon with the latest value. */
  todosAtivos?: boolean;
}

const DA_CATEGORIA = {
  domain: [
    'var(--color-category-tertiary, var(--brand))',
    'var(--color-category-primary, var(--brand))',
  ],
};

/** Draws the days of a period as bars, over the whole width of its container. */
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
  // The stylesheet sets the colours on the page or card around the chart, by its `categoria`.
  encapsulation: ViewEncapsulation.None,
})
export class BarrasComponent {
  readonly dias = input.required<ItemPeriodo[]>();
  readonly metrica = input<Pick<MetricaGrafico, 'titulo' | 'unidademedida'>>();
  readonly aparencia = input<AparenciaDasBarras>({});

  /** The chart's name for screen readers: one page may have four charts. */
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
  /** The balloon shows the latest day that has a value, not an empty today. */
  protected readonly ultimaMedida = computed(() =>
    this.barras()
      .filter(({ value }) => value)
      .slice(-1),
  );
}
