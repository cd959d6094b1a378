import { computed, inject } from '@angular/core';

import type { CoachBemEstar } from '../../../shared/catalogo';
import { listaPorToken } from '../../../shared/gateway/lista-por-token';
import { type MensagemObjetivo, type ObjetivoVM, toVM } from '../../objetivo-vm';
import { ObjetivosService } from '../../objetivos-service';

/** The catalogue's goals of one coach, page by page. */
export function catalogoDoCoach(coach: () => CoachBemEstar) {
  const objetivosService = inject(ObjetivosService);
  const lista = listaPorToken<MensagemObjetivo, string>({
    params: () => coach().categoriasDacadoo.join(','),
    ler: (pagina, categorias) =>
      objetivosService.getCatalogoObjetivosPorCategoria(categorias, pagina),
  });
  // Keep one object for each goal: with new ones, the cards would lose the member's changes whenever another
  // page loads.
  const feitos = new WeakMap<MensagemObjetivo, ObjetivoVM>();
  const objetivos = computed(() =>
    lista.atuais().map((mensagem) => {
      const objetivo = feitos.get(mensagem) ?? toVM(mensagem, false);
      feitos.set(mensagem, objetivo);
      return objetivo;
    }),
  );
  return { lista, objetivos };
}
