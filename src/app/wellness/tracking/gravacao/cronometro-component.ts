import { Component, inject, input, output } from '@angular/core';

import { AtividadeService } from '../atividade/atividade-service';
import { type MedidaExibida, MedidasComponent } from '../shared/medidas-component';

/** The recording's time, figures and buttons. */
@Component({
  selector: 'zad-iziro-cronometro',
  imports: [MedidasComponent],
  template: `
    <div class="relogio" [class.ativo]="gravacao.state === 'play'">
      <span>{{ gravacao.state === 'pause' ? 'Tempo · em pausa' : 'Tempo' }}</span>
      <strong class="ui-amount" role="timer">{{ gravacao.tempo }}</strong>
    </div>
    @if (medidas().length) {
      <zad-iziro-medidas [medidas]="medidas()" />
    }
    <ng-content />
    <div class="ui-actions is-row">
      @switch (gravacao.state) {
        @case ('idle') {
          <button
            type="button"
            class="ui-button"
            [attr.aria-busy]="ocupado()"
            (click)="iniciar.emit()"
          >
            Iniciar atividade
          </button>
        }
        @case ('play') {
          <button type="button" class="ui-button" (click)="gravacao.setState('pause')">
            Pausar
          </button>
        }
        @case ('pause') {
          <button type="button" class="ui-button is-outline" (click)="iniciar.emit()">
            Retomar
          </button>
          <button type="button" class="ui-button" (click)="finalizar.emit()">Finalizar</button>
        }
      }
    </div>
  `,
  host: { class: 'ui-section' },
  styles: `
    .relogio {
      display: grid;
      justify-items: center;
      gap: var(--space-1);
      padding: var(--space-8) var(--space-4);
      border-radius: var(--radius-card);
      background: var(--line-soft);
      color: var(--line-ink);
    }
    .ativo {
      background: var(--line);
      color: var(--line-on);
    }
  `,
})
export class CronometroComponent {
  protected readonly gravacao = inject(AtividadeService);

  readonly medidas = input.required<MedidaExibida[]>();
  /** The start is waiting for the proposed sport or for the phone's position. */
  readonly ocupado = input(false);
  readonly iniciar = output();
  readonly finalizar = output();
}
