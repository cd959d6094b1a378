/*
 * Shows either how a booking ended or a way to cancel it. A status other than "Agendado" gives a
 * badge, green for "Realizado" and red for the rest. With "Agendado" or no status, the button
 * appears if the booking's flags permit it. After a cancellation the component changes nothing
 * itself: it emits onAgendamentoChanged, and the new state has to come in through agendamento.
 */
import { Component, DestroyRef, inject, input, output } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { acaoDoGuia } from '../acao-do-guia';
import type { Agendamento } from '../registros';
import { AgendamentoOnlineService } from '../services/agendamento-online-service';

/** The outcome of a booking or, if it is still to come, the button to cancel it. */
@Component({
  selector: 'gms-status-agendamento',
  template: `
    @let status = agendamento().status;
    @if (status && status !== 'Agendado') {
      @let realizado = status === 'Realizado';
      <span class="ui-badge" [class]="realizado ? 'is-success' : 'is-danger'">
        <i aria-hidden="true" [class]="realizado ? 'fal fa-check-circle' : 'fal fa-ban'"></i>
        {{ status.toUpperCase() }}
      </span>
    } @else if (agendamento().flags?.permiteCancelamento) {
      <button
        type="button"
        class="ui-button is-outline is-small"
        [attr.aria-busy]="cancelar.emCurso()"
        (click)="cancelar()"
      >
        CANCELAR
      </button>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .ui-badge {
      align-self: flex-start;
    }

    .ui-button.is-outline {
      color: var(--danger-text);
    }
  `,
})
export class GmsStatusAgendamentoComponent {
  private readonly agendamentoService = inject(AgendamentoOnlineService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modalService = inject(ModalService);

  readonly agendamento = input.required<Agendamento>();
  readonly onAgendamentoChanged = output();

  protected readonly cancelar = acaoDoGuia(async () => {
    const aceitou = await perguntar(this.modalService, {
      title: 'Atenção',
      description: 'Tem certeza de que deseja cancelar essa consulta?',
      nao: 'Não',
      sim: { label: 'Sim', color: 'danger' },
    });
    // A refusal ends the action here, with no request and no event.
    if (!aceitou) return;
    // The event below must wait for this answer, or a parent that reads the list again could still
    // find the booking in it.
    await firstValueFrom(this.agendamentoService.cancelar(this.agendamento().agendamentoId));
    // emit throws once the component is destroyed, and the member may have left during the
    // request.
    if (!this.destroyRef.destroyed) this.onAgendamentoChanged.emit();
  }, 'Confira as suas consultas');
}
