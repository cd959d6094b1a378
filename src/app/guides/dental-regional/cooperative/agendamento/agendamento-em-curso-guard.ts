import { Service, inject } from '@angular/core';
import { type ActivatedRouteSnapshot, type GuardResult, Router } from '@angular/router';

import type { Guard } from '#core/navigation/rota';
import {
  type DetalhesAgendamentoCorvina,
  DetalhesAgendamentoCorvinaStoreService,
} from '../detalhes-agendamento-corvina-store-service';

/** The booking's pages show what the page before has stored: after a reload the search begins anew. */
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
