import { Component, input, output } from '@angular/core';

import { DataMomentPipe } from '#core/text/data-moment-pipe';
import type { TranscricaoExame } from '../transcricao';
import { TranscricaoStatusComponent } from './transcricao-status-component';

@Component({
  selector: 'transcricao-card',
  imports: [DataMomentPipe, TranscricaoStatusComponent],
  template: `
    @let t = transcricao();
    <button type="button" class="ui-row" (click)="clickProximo.emit()">
      <span class="ui-row-text ui-number">
        <span class="ui-section-head">
          <span class="ui-row-title">{{ t.tipo }}</span>
          <transcricao-status [status]="t.status" [nova]="nova()" />
        </span>
        <span class="ui-row-note">N° TRANSCRIÇÃO: {{ t.numeroTranscricao || '--' }}</span>
        @if (t.nome) {
          <span class="ui-row-note">BENEFICIÁRIO{{ nova() ? ':' : ' •' }} {{ t.nome }}</span>
        }
        @if (t.dataSolicitacao | dataMoment; as dia) {
          <span class="ui-row-note">DATA DE SOLICITAÇÃO: {{ dia }}</span>
        }
        @if (t.dataConclusao | dataMoment; as dia) {
          <span class="ui-row-note">DATA DE CONCLUSÃO: {{ dia }}</span>
        }
      </span>
      <i class="fal fa-chevron-right" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    .ui-section-head {
      gap: var(--space-1) var(--space-2);
      margin-bottom: var(--space-2);
    }
  `,
})
export class TranscricaoCardComponent {
  readonly transcricao = input.required<TranscricaoExame>();
  readonly nova = input(false);
  readonly clickProximo = output();
}
