import { Component, computed, input, output, signal } from '@angular/core';

import {
  CustomGraphComponent,
  PALETTE,
} from '#ui/display/charts/custom-graph/custom-graph-component';
import type { ChartDataItem } from '#ui/display/charts/frame/chart-data';

export interface Fatia {
  nome: string;
  valor: number;
  /** The value that the legend shows beside the name. */
  texto: string;
  nota?: string;
  tocavel?: boolean;
}

export function corDaFatia(indice: number): string {
  return PALETTE[indice % PALETTE.length];
}

/** A doughnut chart with its legend. A row of the legend may lead to details. */
@Component({
  selector: 'app-rosca',
  imports: [CustomGraphComponent],
  templateUrl: './rosca-component.html',
  styles: `
    .grafico {
      align-self: center;
      width: 180px;
      height: 180px;
      margin-inline: auto;
    }
    .ui-row {
      position: relative;
    }
    button {
      text-align: start;
    }
    .marcada {
      background: var(--line-soft);
    }
    .ponto {
      flex: none;
      width: 12px;
      height: 12px;
      border-radius: 50%;
    }
  `,
  host: { class: 'ui-section' },
})
export class RoscaComponent {
  readonly fatias = input.required<readonly Fatia[]>();
  readonly abrir = output<number>();

  protected readonly cor = corDaFatia;
  protected readonly selecionada = signal<ChartDataItem | undefined>(undefined);
  protected readonly dados = computed(() =>
    this.fatias().map(({ nome, valor }) => ({ name: nome, value: valor })),
  );
}
