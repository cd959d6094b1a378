import { type Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import type { Beneficiario } from '#core/models/beneficiario';

/** The selected person of a cooperative's plan. The signal changes only if the card changes. */
export function beneficiarioSelecionado(): Signal<Beneficiario | undefined> {
  const selecao = toSignal(inject(SelecaoBeneficiarioStoreService).getState());
  return computed(() => selecao()?.beneficiarioSelecionado ?? undefined, {
    equal: (um, outro) => um?.numeroCarteira === outro?.numeroCarteira,
  });
}
