/*
 * Sets up the line chart that marks its points. The work is done by the `LineChart` base class and
 * a template that the time chart uses too, so this class only supplies the settings in which the
 * two differ. The list of imports is exported because both components must know every component in
 * that template.
 */
import { Component } from '@angular/core';

import { NgcChartsXAxisComponent } from '#ui/display/charts/axes/ngc-charts-x-axis-component';
import { NgcChartsYAxisComponent } from '#ui/display/charts/axes/ngc-charts-y-axis-component';
import { NgcChartsChartComponent } from '#ui/display/charts/container/ngc-charts-chart-component';
import { HoverAreaComponent } from './hover-area-component';
import { LineChart } from './line-chart';
import { NgcChartsCircleChartComponent } from './ngc-charts-circle-chart-component';
import { NgcChartsCircleSeriesComponent } from './ngc-charts-circle-series-component';
import { NgcChartsLineSeriesComponent } from './ngc-charts-line-series-component';

/** The components in the template that both line charts share. */
export const LINE_CHART_PARTS = [
  HoverAreaComponent,
  NgcChartsChartComponent,
  NgcChartsCircleChartComponent,
  NgcChartsCircleSeriesComponent,
  NgcChartsLineSeriesComponent,
  NgcChartsXAxisComponent,
  NgcChartsYAxisComponent,
];

/** A line chart with a circle on each point. */
@Component({
  selector: 'ngc-charts-line-chart',
  imports: LINE_CHART_PARTS,
  templateUrl: './line-chart.html',
  styleUrl: './line-chart.scss',
})
export class NgcChartsLineChartComponent extends LineChart {
  protected readonly marked = true;
  protected readonly verticalGrid = false;
  /**
   * Passes on the ticks of the page unchanged, where the time chart computes round times if none
   * are given.
   */
  protected readonly xTicks = this.xAxisTicks;
}
