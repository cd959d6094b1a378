import { Component, viewChild } from '@angular/core';

import { environment } from '#core/config/environment';
import { ClubeDaSeguradoraComponent } from './clube-da-seguradora-component';
import { ClubeDeVantagensComponent } from './clube-de-vantagens-component';

/** The benefits club, an outside site: the insurer's members are logged in there. */
@Component({
  selector: 'app-ofertas-clube-vantagens',
  imports: [ClubeDaSeguradoraComponent, ClubeDeVantagensComponent],
  template: `
    @if (seguradora) {
      <app-clube-da-seguradora />
    } @else {
      <app-clube-de-vantagens />
    }
  `,
})
export class OfertasClubeVantagensComponent {
  private readonly clubeDaSeguradora = viewChild(ClubeDaSeguradoraComponent);

  protected readonly seguradora = environment.tenant === 'dezeviz';

  /** Opens the insurer's club once more. */
  openRedeParcerias(): void {
    void this.clubeDaSeguradora()?.openRedeParcerias();
  }
}
