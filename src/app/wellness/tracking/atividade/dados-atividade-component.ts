import { Component, computed, input, signal } from '@angular/core';

import { dayjs } from '#core/text/dayjs';
import { NgcChartsLineTimeChartComponent } from '#ui/display/charts/line/ngc-charts-line-time-chart-component';
import { GoogleStaticMapComponent } from '#ui/display/media/google-static-map/google-static-map-component';
import { Atividade } from '../../shared/gateway/modelos';
import { MedidasComponent } from '../shared/medidas-component';
import { medidasDaAtividade, seriesDoTrajeto } from './dados-da-atividade';

/**
 * An activity's route, figures and charts. Content that is projected into the component stands below the route.
 */
@Component({
  selector: 'zad-iziro-dados-atividade',
  imports: [GoogleStaticMapComponent, MedidasComponent, NgcChartsLineTimeChartComponent],
  templateUrl: './dados-atividade-component.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-6);
    }
    google-static-map {
      display: block;
      overflow: hidden;
      max-width: var(--picture);
      border-radius: var(--radius-card);
    }
    .grafico {
      height: 220px;
    }
  `,
})
export class DadosAtividadeComponent {
  readonly atividade = input.required<Atividade>();

  /** Writes the hour from 0 to 23: the chart's own format has a 12-hour clock. */
  protected readonly hora = (momento: unknown) => dayjs(Number(momento)).format('HH:mm');
  protected readonly cores = { domain: ['var(--success)'] };
  protected readonly expandido = signal(false);
  protected readonly pontos = computed(() => this.atividade().pontosGeoReferenciados ?? []);
  protected readonly medidas = computed(() => medidasDaAtividade(this.atividade()));
  protected readonly graficos = computed(() => seriesDoTrajeto(this.pontos()));
}
