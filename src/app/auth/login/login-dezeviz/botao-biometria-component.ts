import { Component, type OnInit, inject, model, signal } from '@angular/core';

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
export class BotaoBiometriaComponent implements OnInit {
  private readonly biometriaService = inject(BiometriaService);

  /** One log-in runs at a time, this one or the form's. */
  readonly ocupado = model(false);
  protected readonly habilitarAutenticacaoBiometrica = signal(false);

  async ngOnInit(): Promise<void> {
    this.habilitarAutenticacaoBiometrica.set(await this.biometriaService.biometriaDisponivel());
  }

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
