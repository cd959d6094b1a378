import { Injector, inject } from '@angular/core';

import type {
  EscolherBeneficiario,
  SelecaoBeneficiarioState,
} from '#core/member/selecao-beneficiario-state';
import { ModalController } from '#core/overlays/modal-controller';
import { FimDeSessao } from '#core/storage/fim-de-sessao';

/** Opens a modal in which the member chooses a plan and a person. Its code loads on first use. */
export function escolherBeneficiario(): EscolherBeneficiario {
  const injector = inject(Injector);
  return async (state) => {
    const mesmaSessao = injector.get(FimDeSessao).marcar();
    const { SelecaoBeneficiarioModalComponent: component } =
      await import('./selecao-beneficiario-modal-component');
    const modal = await injector.get(ModalController).create({
      component,
      componentProps: { state },
      backdropDismiss: false,
    });
    // The modal shows the member's family. They may have logged out while its code was loading.
    if (!mesmaSessao()) {
      modal.remove();
      return undefined;
    }
    // Listen before the modal opens: if there is only one choice, it closes by itself at once.
    const fim = modal.onWillDismiss<{ state: SelecaoBeneficiarioState }>();
    await modal.present();
    return (await fim).data?.state;
  };
}
