import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';

import { ehSeguradora } from '../../../core/config/environment';
import { NavegacaoService } from '../../../core/navigation/navegacao-service';
import { AuthService } from '../../../core/session/auth-service';
import { SelecaoBeneficiarioStoreService } from '../../../core/state/selecao-beneficiario-store-service';
import { GenericHeaderComponent } from '../../../ui/display/headers/generic-header/generic-header-component';

/** The home without a connection: what the phone itself still knows. */
@Component({
  selector: 'modo-offline',
  imports: [GenericHeaderComponent, IonContent],
  templateUrl: './modo-offline-page.html',
})
export class ModoOfflinePage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly atual = toSignal(inject(AuthService).currentUser);

  protected readonly nome = computed(
    () => this.atual()?.usuario?.nome?.trim().split(/\s+/, 1)[0] ?? '',
  );
  protected readonly linha = ehSeguradora() ? null : 'plano';
  protected readonly servicos = [
    {
      title: 'Cartão Virtual',
      icon: 'fal fa-address-card',
      route: ['/produtos', 'selecionar-produto-carteira'],
    },
  ];

  constructor() {
    // The cards need the plan that was chosen last, which this brings back.
    inject(SelecaoBeneficiarioStoreService).getState().pipe(takeUntilDestroyed()).subscribe();
  }

  protected openPage(route: string[]): void {
    void this.navegacaoService.avancar(route, { queryParams: { isNavigationModoOffline: 'S' } });
  }
}
