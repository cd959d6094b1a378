import { NgcChartsXAxisComponent } from '../axes/ngc-charts-x-axis-component';
import { NgcChartsYAxisComponent } from '../axes/ngc-charts-y-axis-component';
import { NgcChartsChartComponent } from '../container/ngc-charts-chart-component';
import { BalloonComponent } from './balloon-component';
import { NgcChartsSeriesVerticalComponent } from './ngc-charts-series-vertical-component';

export const BAR_CHART_PARTS = [
  BalloonComponent,
  NgcChartsChartComponent,
  NgcChartsSeriesVerticalComponent,
  NgcChartsXAxisComponent,
  NgcChartsYAxisComponent,
] as const;
