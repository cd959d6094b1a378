import { inject } from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { HeaderAction } from '#ui/display/headers/header-action';

export function acaoDoGlossario(): HeaderAction {
  const navegacaoService = inject(NavegacaoService);
  return {
    icon: 'fal fa-question-circle',
    nome: 'Glossário',
    fn: () => navegacaoService.avancar('/orbel/glossario'),
  };
}
