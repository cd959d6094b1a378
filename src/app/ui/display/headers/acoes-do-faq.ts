import { inject } from '@angular/core';

import type { TipoProduto } from '#core/models/tipo-produto';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import type { HeaderAction } from '#ui/display/headers/header-action';

/**
 * The header menu of a product's pages. Opens the questions about this product, and below them the page with
 * all questions: "back" leads there.
 */
export function acoesDoFaq(categoria?: TipoProduto): HeaderAction[] {
  const navegacaoService = inject(NavegacaoService);
  const fn = async () => {
    const abriu = await navegacaoService.avancar('/perguntas-frequentes');
    if (abriu && categoria) await navegacaoService.avancar(['/perguntas-categoria', categoria]);
  };
  return [{ icon: 'fal fa-ellipsis-v', children: [{ label: 'Perguntas frequentes (FAQ)', fn }] }];
}
