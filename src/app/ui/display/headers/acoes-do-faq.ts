import { inject } from '@angular/core';

import type { TipoProduto } from '#core/models/tipo-produto';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { HeaderAction } from '#ui/display/headers/header-action';

/** The menu of a product's pages. Back from the product's own questions lie all the others. */
export function acoesDoFaq(categoria?: TipoProduto): HeaderAction[] {
  const navegacaoService = inject(NavegacaoService);
  const fn = async () => {
    const abriu = await navegacaoService.avancar('/perguntas-frequentes');
    if (abriu && categoria) await navegacaoService.avancar(['/perguntas-categoria', categoria]);
  };
  return [{ icon: 'fal fa-ellipsis-v', children: [{ label: 'Perguntas frequentes (FAQ)', fn }] }];
}
