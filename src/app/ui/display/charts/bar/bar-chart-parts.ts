/*
 * Gathers the components that a bar chart's template draws with, so that a chart component can
 * pass them to its `imports` as one entry and the list is kept in one place.
 */
import { NgcChartsXAxisComponent } from '#ui/display/charts/axes/ngc-charts-x-axis-component';
import { NgcChartsYAxisComponent } from '#ui/display/charts/axes/ngc-charts-y-axis-component';
import { NgcChartsChartComponent } from '#ui/display/charts/container/ngc-charts-chart-component';
import { BalloonComponent } from './balloon-component';
import { NgcChartsSeriesVerticalComponent } from './ngc-charts-series-vertical-component';

export const BAR_CHART_PARTS = [
  BalloonComponent,
  NgcChartsChartComponent,
  NgcChartsSeriesVerticalComponent,
  NgcChartsXAxisComponent,
  NgcChartsYAxisComponent,
] as const;
