import { computed, effect, inject, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { BloquearComponentService } from '#core/cms/bloquear-component-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';

/**
 * The card of the selected person. If the card may not use the feature, a window says so and leads home. It
 * uses `inject`: create it in a field of the page.
 */
export class CarteiraComAcesso {
  private readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).getState());
  private readonly recusada = signal<string | undefined>(undefined);

  readonly numero = computed(() => this.selecao()?.beneficiarioSelecionado?.numeroCarteira);
  readonly semAcesso = computed(() => !!this.numero() && this.recusada() === this.numero());

  constructor(funcionalidade: number) {
    const bloquearService = inject(BloquearComponentService);
    effect((aoMudar) => {
      const numero = this.numero();
      if (!numero) return;
      let vale = true;
      aoMudar(() => (vale = false));
      untracked(() => bloquearService.validarAcesso(numero, funcionalidade))
        .then(async (secao) => {
          if (secao || !vale) return;
          this.recusada.set(numero);
          await bloquearService.openModalError();
        })
        .catch(console.warn);
    });
  }
}
