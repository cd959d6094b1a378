import { type Signal, inject } from '@angular/core';

import { opcional } from '#core/http/nova-tentativa';
import type { Secao } from '#core/models/secao';
import { AreaSecaoService } from './area-secao-service';

/** For a field of a page: the health plan's sections. Null when they can't be loaded. */
export function secoesDaArea(): Signal<Secao[] | null | undefined> {
  const areaSecaoService = inject(AreaSecaoService);
  return opcional(async () => {
    const secoes = await areaSecaoService.obterSecoes();
    if (!secoes) throw new Error('Não foi possível carregar as seções');
    return secoes.data;
  }, null);
}
