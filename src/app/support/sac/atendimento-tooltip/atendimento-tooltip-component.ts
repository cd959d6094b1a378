import { Component, computed, input } from '@angular/core';

import type { HorarioAtendimento } from '../../atendimento';
import { linhasDosHorarios } from './linhas-dos-horarios';

/** The content of a popover with the opening hours of the service desk and of the ombudsman. */
@Component({
  selector: 'atendimento-tooltip',
  template: `
    @for (bloco of blocos(); track bloco.titulo) {
      <section>
        <b>{{ bloco.titulo }}</b>
        @for (linha of bloco.linhas; track $index) {
          <p class="ui-number">{{ linha }}</p>
        }
      </section>
    }
  `,
  host: { class: 'ui-small' },
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-4) var(--space-6);
      padding: var(--space-4);
    }
    p {
      margin: var(--space-1) 0 0;
    }
  `,
})
export class AtendimentoTooltipComponent {
  readonly sac = input<readonly HorarioAtendimento[] | null>();
  readonly ouvidoria = input<readonly HorarioAtendimento[] | null>();

  protected readonly blocos = computed(() =>
    [
      { titulo: 'SAC', horarios: this.sac() },
      { titulo: 'OUVIDORIA', horarios: this.ouvidoria() },
    ].flatMap(({ titulo, horarios }) =>
      horarios ? [{ titulo, linhas: linhasDosHorarios(horarios) }] : [],
    ),
  );
}
