import { Component, computed, inject } from '@angular/core';

import { NavegacaoService } from '../../../core/navigation/navegacao-service';
import { HomeService } from '../home-service';
import { CartaoOfflineService } from './cartao-offline-service';

/** While the network or the card's service is gone: the way to the cards that are kept. */
@Component({
  selector: 'app-aviso-offline',
  template: `
    @if (mostrar()) {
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
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly home = inject(HomeService);

  protected readonly mostrar = computed(() => {
    const { habilitarModoOffline, apiCartaoForaDoAr } = this.cartaoOfflineService;
    return habilitarModoOffline() && (!this.home.online() || apiCartaoForaDoAr());
  });

  protected abrir(): void {
    void this.navegacaoService.avancar('/produtos/selecionar-produto-carteira', {
      queryParams: { isNavigationModoOffline: 'S' },
    });
  }
}
