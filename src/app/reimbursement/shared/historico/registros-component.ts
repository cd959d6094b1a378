import { Component, input, output } from '@angular/core';

import { DataPipe } from '#core/text/data-pipe';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import type { Codigo } from '#core/text/mesmo-codigo';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import type { Segmento, SituacaoReembolso } from '../reembolso';
import { seloDe } from './situacao';

export interface Registro {
  numero: Codigo;
  titulo: string;
  data: string;
  paciente: string;
  situacao: SituacaoReembolso;
}

export const SEGMENTOS = [
  { value: 'reembolso', label: 'Reembolso' },
  { value: 'previa', label: 'Prévia' },
] as const;

/** The rows of a history, or a text that says that there are none yet. */
@Component({
  selector: 'app-registros',
  imports: [DataPipe, IllustrationSymbolPipe, StatusBadgeComponent, TitleCasePipe, VazioComponent],
  template: `
    @if (registros().length) {
      <div class="ui-list">
        @for (registro of registros(); track registro.numero) {
          <button
            type="button"
            class="ui-row"
            aria-haspopup="dialog"
            (click)="abrir.emit(registro)"
          >
            <span class="ui-row-text">
              <span class="ui-row-title">{{ registro.titulo || 'Solicitação' }}</span>
              <span class="ui-row-note ui-number">{{ registro.data | data }}</span>
              <span class="ui-row-note">{{ registro.paciente | titlecase }}</span>
            </span>
            <status-badge [config]="seloDe(registro.situacao)" />
          </button>
        }
      </div>
    } @else {
      <app-vazio
        texto="Após realizar uma ou mais solicitações, você poderá acompanhá-las por aqui."
        [titulo]="
          segmento() === 'previa' ? 'Sem prévias disponíveis' : 'Sem reembolsos disponíveis'
        "
        [imagem]="'document-alert' | illustrationSymbol: 'lg'"
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .ui-row {
      flex-wrap: wrap;
      align-items: flex-start;
    }
    .ui-row-text {
      flex: 1 1 8rem;
    }
  `,
})
export class RegistrosComponent<T extends Registro> {
  readonly registros = input.required<readonly T[]>();
  readonly segmento = input.required<Segmento>();
  readonly abrir = output<T>();

  protected readonly seloDe = seloDe;
}
