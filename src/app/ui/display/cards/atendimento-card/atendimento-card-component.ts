import { Component, booleanAttribute, input, output } from '@angular/core';
import type { Observable } from 'rxjs';

import type { SituacaoAutorizacao } from '#core/models/situacao-autorizacao';
import { DataPipe } from '#core/text/data-pipe';
import { lerDia } from '#core/text/dia';
import { AtendimentoStatusComponent } from '#ui/display/cards/atendimento-status/atendimento-status-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';

/** False for a missing date and for dates in 1900, which the back end sends if there is no end of validity. */
export function temValidade(validade: string | null | undefined): boolean {
  return (lerDia(validade) ?? '') > '1901-01-01';
}

/** The card of a cooperative's authorisation in a list. */
@Component({
  selector: 'atendimento-card',
  imports: [AtendimentoStatusComponent, CarregandoComponent, DataPipe],
  templateUrl: './atendimento-card-component.html',
  styles: `
    :host {
      display: block;
    }
    .ui-card {
      gap: var(--space-1);
      padding: var(--space-4);
    }
    p {
      margin: 0;
    }
    footer {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-2);
      margin-top: var(--space-2);
    }
    footer .ui-link {
      position: relative;
      margin-block: calc(var(--space-3) * -1);
      margin-inline-start: auto;
    }
  `,
})
export class AtendimentoCardComponent {
  readonly skeleton = input(false, { transform: booleanAttribute });
  readonly guia = input<string | null>();
  readonly validade = input<string | null>();
  readonly titulo = input<string | null>();
  readonly prestador = input<string | null>();
  readonly paciente = input<string | null>();
  readonly senha = input<string | false | null>();
  readonly quantidadeAnexosPendentes = input<number | null>();
  readonly exibirAvisoDePendencia = input(false, { transform: booleanAttribute });
  /** Shows a button that opens the guide as a PDF. */
  readonly guiaPdf = input(false, { transform: booleanAttribute });
  /** The state for the badge. The next three inputs are passed on to `atendimento-status`, too. */
  readonly status2 = input<string | number | null>();
  readonly observableStatus = input<Observable<SituacaoAutorizacao[] | null> | null>();
  readonly exibirStatusPersonalizado = input(false, { transform: booleanAttribute });
  readonly autorizacao = input<{ codigoStatusExibicao?: string | number | null } | null>();

  readonly clickProximo = output();
  readonly clickDownload = output();

  protected readonly temValidade = temValidade;
}
