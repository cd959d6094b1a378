import { Component, input, output } from '@angular/core';

import { environment } from '#core/config/environment';
import { EventLoggerClickDirective } from '#core/device/event-logger-click-directive';
import type { Secao } from '#core/models/secao';
import { TamanhoBlocoPlanoSaude } from '#core/models/tamanho-bloco-plano-saude';

/** The services of a product line as tiles. */
@Component({
  selector: 'app-blocos-de-secoes',
  imports: [EventLoggerClickDirective],
  templateUrl: './blocos-de-secoes-component.html',
  styleUrl: './blocos-de-secoes-component.scss',
  host: { class: 'ui-tiles' },
})
export class BlocosDeSecoesComponent<T extends Secao> {
  readonly secoes = input.required<readonly T[]>();
  /** Id of the feature in which something waits for the member. Its tile has the badge "Atualizar". */
  readonly pendente = input<number | null>();

  readonly abrir = output<T>();

  protected grande({ tamanhoBlocoPlanoSaude }: T): boolean {
    return tamanhoBlocoPlanoSaude === TamanhoBlocoPlanoSaude.Grande;
  }

  protected imagem({ icone, iconeCustom }: T): string | undefined {
    const quorsa = icone === 'quorsa' && environment.tenant === 'ravovizoverav';
    return quorsa ? 'assets/svgs/icones/quorsa-green.svg' : iconeCustom ? icone : undefined;
  }
}
