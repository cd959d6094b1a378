import { Component, computed, inject, resource } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { CartaoVestraService } from '../../../cards/cartao-vestra-service';
import { HomeService } from '../home-service';
import { CartaoOfflineService } from './cartao-offline-service';

/**
 * A button to the cards that are stored on the phone, shown while the network or the card's service is down.
 */
@Component({
  selector: 'app-aviso-offline',
  template: `
    @if (guardado.hasValue() && guardado.value()) {
      <button type="button" class="ui-notice" (click)="abrir()">
        <i class="fal fa-wifi-slash" aria-hidden="true"></i>
        <span>
          {{ home.online() ? 'O cartão está fora do ar.' : 'Você está sem internet.' }}
          Veja o cartão guardado no aparelho.
        </span>
        <i class="fal fa-chevron-right" aria-hidden="true"></i>
      </button>
    }
  `,
  providers: [CartaoOfflineService],
  host: { role: 'status' },
})
export class AvisoOfflineComponent {
  private readonly cartaoOfflineService = inject(CartaoOfflineService);
  private readonly cartaoVestraService = inject(CartaoVestraService);
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly home = inject(HomeService);

  private readonly selecao = inject(SelecaoBeneficiarioStoreService);
  private readonly pessoa = toSignal(this.selecao.select('beneficiarioSelecionado'));
  private readonly faltaCartao = computed(() => {
    const { habilitarModoOffline, apiCartaoForaDoAr } = this.cartaoOfflineService;
    return habilitarModoOffline() && (!this.home.online() || apiCartaoForaDoAr());
  });
  /** Whether the card is stored on the phone. Without it, the notice isn't shown. */
  protected readonly guardado = resource({
    params: () => (this.faltaCartao() ? { pessoa: this.pessoa() } : undefined),
    loader: async () => {
      await this.selecao.restaurar();
      const { carteiraStore } = this.selecao;
      return !!(await this.cartaoVestraService.recuperarDadosDoCache(carteiraStore));
    },
  });

  protected abrir(): void {
    void this.navegacaoService.avancar('/produtos/selecionar-produto-carteira', {
      queryParams: { isNavigationModoOffline: 'S' },
    });
  }
}
