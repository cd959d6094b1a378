/*
 * Answers what a booking must know about a member. The questions about the plan and about
 * in-person consultations go to the booking back end, the first through the cache; the card
 * numbers come from the app's own member service.
 */
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import { SaudeSingularService } from '#core/member/saude-singular-service';
import { ClienteAgendamento } from './cliente-agendamento';

@Service()
export class BeneficiarioService extends ClienteAgendamento {
  private readonly saudeSingularService = inject(SaudeSingularService);

  /** Members of a personal plan begin with a reference doctor. */
  planoEhPersonal(codigoProduto: string): Resposta<boolean> {
    return this.getGuardado(`planoPersonal/${segmentos(codigoProduto)}`, { headers: semAvisos() });
  }

  existeConsultaPresencial(carteira: string): Resposta<boolean> {
    return this.get(`existeConsultaPresencial/${segmentos(carteira)}`);
  }

  obterTodasCarteirinhas(): Observable<string[]> {
    // Keeps one number per person returned, in the same order, and doesn't remove duplicates.
    return this.saudeSingularService
      .getBeneficiariosTodosPlanos()
      .pipe(map((pessoas) => pessoas.map(({ numeroCarteira }) => numeroCarteira)));
  }
}
