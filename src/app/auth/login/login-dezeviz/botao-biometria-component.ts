import { Component, inject, model } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';

import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { BiometriaService } from '../biometria-service';

/** Logs in by fingerprint. It shows only where that is possible. */
@Component({
  selector: 'botao-biometria',
  template: `
    @if (habilitarAutenticacaoBiometrica()) {
      <button type="button" class="ui-link" (click)="abrirModalBiometria()">
        <i class="fal fa-fingerprint" aria-hidden="true"></i>
        Usar biometria
      </button>
    }
  `,
  styles: ':host { display: contents }',
})
export class BotaoBiometriaComponent {
  private readonly biometriaService = inject(BiometriaService);

  /** A log-in is running, by this button or by the form: start no second one. */
  readonly ocupado = model(false);
  /** Checked again when the network comes or goes: the tenant's setting comes from the back end. */
  protected readonly habilitarAutenticacaoBiometrica = toSignal(
    inject(NetworkAvaliableService)
      .getBehavior()
      .pipe(switchMap(() => this.biometriaService.biometriaDisponivel())),
    { initialValue: false },
  );

  protected async abrirModalBiometria(): Promise<void> {
    if (this.ocupado()) return;
    this.ocupado.set(true);
    try {
      await this.biometriaService.loginBiometria();
    } finally {
      this.ocupado.set(false);
    }
  }
}
