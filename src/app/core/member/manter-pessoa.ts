import { inject } from '@angular/core';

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
  aoSair(() => (retomar = selecao.lembrarEscolha()));
  aoReabrir(() => retomar?.());
}
