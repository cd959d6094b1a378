import { Service, inject } from '@angular/core';
import { type ActivatedRouteSnapshot, type GuardResult, Router } from '@angular/router';

import type { Guard } from '#core/navigation/rota';
import {
  type DetalhesAgendamentoCorvina,
  DetalhesAgendamentoCorvinaStoreService,
} from '../detalhes-agendamento-corvina-store-service';

/**
 * The pages of a booking need what earlier pages have stored. After a reload that is lost: the member starts
 * with a new search.
 */
@Service()
export class AgendamentoEmCursoGuard implements Guard {
  private readonly router = inject(Router);
  private readonly store = inject(DetalhesAgendamentoCorvinaStoreService);

  canActivate({ data }: ActivatedRouteSnapshot): GuardResult {
    const precisa = data['precisa'] as keyof DetalhesAgendamentoCorvina;
    return (
      !!this.store.getSnapshot().detalhes[precisa] ||
      this.router.parseUrl('/guia-medico-corvina/busca')
    );
  }
}
