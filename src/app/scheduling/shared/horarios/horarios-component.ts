import { Component, computed, input, model } from '@angular/core';

import { DataMomentPipe } from '#core/text/data-moment-pipe';
import type { HorarioAgenda } from '../../agendamento';
import { ehDeManha } from '../../dias-da-agenda';

/** The free times of a day, from which the member chooses one. */
@Component({
  selector: 'app-horarios',
  imports: [DataMomentPipe],
  template: `
    @for (periodo of periodos(); track periodo.nome) {
      <section class="ui-section">
        <h2>{{ periodo.nome }}</h2>
        <div class="horas">
          @for (horario of periodo.horarios; track $index) {
            <button
              type="button"
              class="opcao ui-number"
              [attr.aria-pressed]="horario === escolhido()"
              (click)="escolhido.set(horario)"
            >
              {{ horario.horAtendimento | dataMoment: 'HH:mm' }}
            </button>
          }
        </div>
      </section>
    } @empty {
      <p class="ui-muted" role="status">Não há horários neste dia. Escolha outra data.</p>
    }
  `,
  styleUrl: '../opcao.scss',
  styles: `
    .horas {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(4.5rem, 1fr));
      gap: var(--space-2);
    }
  `,
  host: { class: 'ui-stack', '[class.remoto]': 'isTelemedicina()' },
})
export class HorariosComponent {
  readonly horarios = input.required<readonly HorarioAgenda[]>();
  readonly escolhido = model<HorarioAgenda>();
  readonly isTelemedicina = input(false);

  protected readonly periodos = computed(() =>
    [
      { nome: 'Manhã', horarios: this.horarios().filter(ehDeManha) },
      { nome: 'Tarde', horarios: this.horarios().filter((horario) => !ehDeManha(horario)) },
    ].filter(({ horarios }) => horarios.length),
  );
}
