import { Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';

import { dayjs } from '#core/text/dayjs';
import { lerDia } from '#core/text/dia';

/** Leads to a questionnaire, and says when it was last answered. */
@Component({
  selector: 'zad-iziro-convite-questionario',
  imports: [RouterLink],
  template: `
    <img alt="" height="112" [src]="imagem()" />
    <h2>{{ titulo() }}</h2>
    <p>
      Ao responder as questões, você terá uma apuração mais precisa sobre sua Pontuação de Saúde.
    </p>
    @if (ultima(); as dia) {
      <p class="ui-small ui-muted">Última resposta: {{ dia }}</p>
    }
    <a class="ui-button" [routerLink]="rota()">Responder</a>
  `,
  host: { class: 'ui-section' },
  styles: `
    :host {
      padding: var(--space-4);
      border-radius: var(--radius-card);
      background: var(--surface-soft);
    }
    img {
      align-self: start;
      width: auto;
      height: 112px;
      border-radius: var(--radius-inner);
    }
  `,
})
export class ConviteQuestionarioComponent {
  readonly titulo = input.required<string>();
  readonly imagem = input.required<string>();
  readonly rota = input.required<string>();
  readonly respondido = input<string | null>();

  protected readonly ultima = computed(() => {
    const dia = lerDia(this.respondido()?.slice(0, 10));
    return dia && dayjs(dia).format('D MMM YYYY');
  });
}
