import { Component, booleanAttribute, computed, inject, input } from '@angular/core';

import { CATEGORIAS_BEM_ESTAR } from '../catalogo';
import { BarrasComponent } from './barras-component';
import { EsperaDoGraficoComponent } from './espera-do-grafico-component';
import { GraficoDeMetrica } from './grafico-de-metrica';
import { JanelasDoGraficoService } from './janelas-do-grafico-service';
import type { MetricaGrafico } from './metrica-grafico';
import { PeriodoGraficoStoreService, entradaDoPeriodo } from './periodo-grafico-store-service';

/** A card with the chart of one metric, and a button that enlarges the chart. */
@Component({
  selector: 'zad-iziro-autonomo-grafico',
  imports: [BarrasComponent, EsperaDoGraficoComponent],
  template: `
    <div class="ui-section-head">
      @if (visivelTitulo()) {
        <h2 class="titulo">{{ model()?.titulo }}</h2>
      }
      <button type="button" class="ui-link zoom" (click)="expandir()">
        Zoom <i class="fal fa-expand" aria-hidden="true"></i>
      </button>
    </div>
    @if (!dias.hasValue()) {
      <zad-iziro-espera-do-grafico [recurso]="dias" />
    } @else if (temDados()) {
      <zad-iziro-barras
        [dias]="dias.value()"
        [metrica]="model()"
        [aparencia]="{ eficiencia: eficiencia() }"
      />
    } @else {
      <div class="vazio">
        @if (icone(); as icone) {
          <img alt="" width="48" height="48" [src]="icone" />
        } @else {
          <i class="fal fa-chart-bar" aria-hidden="true"></i>
        }
        <p>Sem dados disponíveis</p>
        @if (registrarDado(); as registrar) {
          <button type="button" class="ui-link" (click)="registrar()">
            Registrar dados <i class="fal fa-arrow-right" aria-hidden="true"></i>
          </button>
        }
      </div>
    }
  `,
  styleUrl: './grafico.scss',
  host: { '[attr.categoria]': 'categoria()' },
})
export class BemEstarAutonomoGraficoComponent extends GraficoDeMetrica {
  private readonly janelas = inject(JanelasDoGraficoService);
  private readonly periodoStore = inject(PeriodoGraficoStoreService);

  readonly model = input<MetricaGrafico>();
  readonly visivelTitulo = input(true, { transform: booleanAttribute });
  readonly eficiencia = input(false, { transform: booleanAttribute });
  readonly registrarDado = input<() => unknown>();
  readonly categoria = input<string>();
  readonly graficoPeriodo = input('');
  /** The period that the member has chosen on the page: the enlarged chart starts with it. */
  readonly escolhido = input<Parameters<typeof entradaDoPeriodo>[0]>('semanal');

  protected readonly metrica = this.model;
  protected readonly temDados = computed(() =>
    this.dias.value()?.some(({ extra }) => extra.alterado),
  );
  protected readonly icone = computed(
    () => Object.values(CATEGORIAS_BEM_ESTAR).find(({ id }) => id === this.categoria())?.icone,
  );

  protected expandir(): void {
    const metrica = this.model();
    if (!metrica) return;
    const entrada = entradaDoPeriodo(this.escolhido());
    this.periodoStore.setState({ [this.graficoPeriodo()]: entrada });
    void this.janelas.expandir({
      metrica,
      segmentSelected: entrada.periodo,
      periodoHelperGraficoFormat: metrica.periodoHelper?.getFormat() ?? 'YYYY-MM-DD',
      categoria: this.categoria(),
      graficoPeriodo: this.graficoPeriodo(),
    });
  }
}
