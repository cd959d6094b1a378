import { type Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, filter, map } from 'rxjs';

import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import type { Beneficiario } from '#core/models/beneficiario';
import type { Plano } from '#core/models/plano';

export interface Selecao {
  plano: Plano;
  beneficiario: Beneficiario;
  familia: Beneficiario[];
}

/** The selected plan and person of a cooperative. The signal changes only when another card is selected. */
export function seguirSelecao(): Signal<Selecao | undefined> {
  return toSignal(
    inject(SelecaoBeneficiarioStoreService)
      .getState()
      .pipe(
        map(
          ({
            planoSelecionado: plano,
            beneficiarioSelecionado: beneficiario,
            beneficiariosPlanoSelecionado: familia = [],
          }) => plano && beneficiario && { plano, beneficiario, familia },
        ),
        filter((selecao) => !!selecao),
        distinctUntilChanged(
          (um, outro) => um.beneficiario.numeroCarteira === outro.beneficiario.numeroCarteira,
        ),
      ),
  );
}
