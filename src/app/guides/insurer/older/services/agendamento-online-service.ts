/*
 * Turns the booking operations of the older guide into requests through GuiaDezevizApi. A new
 * booking goes through three calls: the free days of a professional, the free times on one of
 * those days, and a POST with the chosen disponibilidadeId. No result is kept here, so a caller
 * has to ask for a list again after a change.
 */
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { Agendamento, HorarioDisponivel, Id } from '../registros';
import { GuiaDezevizApi } from './guia-dezeviz-api';

/** Bookings with the family doctor. */
@Service()
export class AgendamentoOnlineService {
  private readonly api = inject(GuiaDezevizApi);

  listarAgendamentosAtivos(clienteId: Id): Observable<Agendamento[]> {
    return this.api.pedir('GET', ['agendamentos', 'ativos', clienteId]);
  }

  listarAgendamentosInativos(clienteId: Id): Observable<Agendamento[]> {
    return this.api.pedir('GET', ['agendamentos', 'inativos', clienteId]);
  }

  /** The free days, the earliest first. */
  listarDatasDisponiveisCriacaoAgendamento(profissionalId: Id): Observable<string[]> {
    return this.api.pedir('GET', ['agendamentos', 'novo', profissionalId]);
  }

  /** @param dia "2026-03-05" */
  listarHorariosDisponiveisCriacaoAgendamento(
    profissionalId: Id,
    dia: string,
  ): Observable<HorarioDisponivel[]> {
    // For professional 7 and the day "2026-03-05" the path is agendamentos/novo/7/2026-03-05.
    return this.api.pedir('GET', ['agendamentos', 'novo', profissionalId, dia]);
  }

  salvar(clienteId: Id, disponibilidadeId: Id): Observable<unknown> {
    // The member's id stands where the two GET requests on this path have the professional's id.
    return this.api.pedir('POST', ['agendamentos', 'novo', clienteId, disponibilidadeId]);
  }

  cancelar(agendamentoId: Id): Observable<unknown> {
    return this.api.pedir('DELETE', ['agendamentos', agendamentoId]);
  }
}
