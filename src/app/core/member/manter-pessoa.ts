import { inject } from '@angular/core';
import { Subscription, first } from 'rxjs';

import { aoReabrir, aoSair } from '#core/navigation/ao-voltar';
import { SelecaoBeneficiarioStoreService } from './selecao-beneficiario-store-service';

/**
 * For a form that goes out for whoever is selected: what was filled in for one person never becomes another's
 * because the member has chosen that one on a page above, as a message's. Errands of several pages take a
 * `PessoaDoPedido`.
 */
export function manterPessoa(): void {
  const selecao = inject(SelecaoBeneficiarioStoreService);
  let retomar: (() => void) | undefined;
  let escolha = Subscription.EMPTY;
  aoSair(() => {
    // Who leaves before the family is there has the first person of all that are selected.
    escolha = selecao
      .select('beneficiarioSelecionado')
      .pipe(first(Boolean))
      .subscribe(() => (retomar = selecao.lembrarEscolha()));
  });
  aoReabrir(() => {
    escolha.unsubscribe();
    retomar?.();
  });
}
