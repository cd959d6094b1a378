import { Component, inject, input } from '@angular/core';

import { ModalController } from '#core/overlays/modal-controller';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import type { MetricaGrafico } from './metrica-grafico';

/** Lists the metrics of a group, and closes with the chosen one. */
@Component({
  selector: 'zad-iziro-escolher-metrica-modal',
  imports: [FolhaComponent],
  template: `
    <app-folha [titulo]="titulo()" (fechar)="modalController.dismiss()">
      <div class="ui-list rolavel">
        @for (metrica of metricas(); track metrica) {
          <button
            type="button"
            class="ui-row"
            [attr.aria-current]="metrica === atual()"
            (click)="modalController.dismiss(metrica)"
          >
            <span class="ui-row-text ui-row-title">{{ metrica.titulo }}</span>
            @if (metrica === atual()) {
              <i class="fal fa-check" aria-hidden="true"></i>
            }
          </button>
        }
      </div>
    </app-folha>
  `,
})
export class EscolherMetricaModalComponent {
  protected readonly modalController = inject(ModalController);

  readonly titulo = input<string>();
  readonly metricas = input<readonly MetricaGrafico[]>();
  readonly atual = input<MetricaGrafico>();
}
