import { Injector, inject } from '@angular/core';

import type {
  EscolherBeneficiario,
  SelecaoBeneficiarioState,
} from '#core/member/selecao-beneficiario-state';
import { ModalController } from '#core/overlays/modal-controller';

/** Asks the member for the plan and the person in a window of its own, which loads on first use. */
export function escolherBeneficiario(): EscolherBeneficiario {
  const injector = inject(Injector);
  return async (state) => {
    const { SelecaoBeneficiarioModalComponent: component } =
      await import('./selecao-beneficiario-modal-component');
    const modal = await injector.get(ModalController).create({
      component,
      componentProps: { state },
      backdropDismiss: false,
    });
    // Listened to before the window opens: it closes by itself for a member without a choice.
    const fim = modal.onWillDismiss<{ state: SelecaoBeneficiarioState }>();
    await modal.present();
    return (await fim).data?.state;
  };
}
