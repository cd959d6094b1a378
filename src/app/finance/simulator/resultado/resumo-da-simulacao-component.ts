import { Component, computed, input } from '@angular/core';

import { Endereco } from '#core/models/endereco';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { juntar } from '#core/text/juntar';
import { SemQuebraPipe } from '#core/text/sem-quebra-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import type { PlanoCopart } from '../simulacao';

/** Names the plan, the time and the place for which the amounts hold. */
@Component({
  selector: 'app-resumo-da-simulacao',
  imports: [DataMomentPipe, SemQuebraPipe, TitleCasePipe],
  template: `
    <p class="ui-small ui-muted">
      {{
        juntar(' - ', plano().planoNome | titlecase, dataHora() | dataMoment: 'DD/MM/YYYY HH:mm')
      }}
    </p>
    <h2 aria-live="polite">
      {{ quantidade() }} {{ quantidade() === 1 ? 'prestador próximo' : 'prestadores próximos' }} a
      {{ lugar() | semQuebra }}
    </h2>
  `,
  host: { style: 'display: block' },
})
export class ResumoDaSimulacaoComponent {
  readonly plano = input.required<PlanoCopart>();
  readonly dataHora = input.required<Date>();
  readonly endereco = input.required<Endereco>();
  readonly quantidade = input.required<number>();

  protected readonly juntar = juntar;
  protected readonly lugar = computed(() => {
    const { bairro, cidade, estado, description } = this.endereco();
    return cidade ? Endereco.toString({ bairro, cidade, estado }) : description;
  });
}
