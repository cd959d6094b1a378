import { Service } from '@angular/core';
import { registerPlugin } from '@capacitor/core';

import { ehIos } from '../../../core/device/plataforma';
import { tentar } from '../../../core/device/plugin';

/** Keeps a GPS recording alive while an iPhone shows another app. The recording never depends on it. */
@Service()
export class AtividadeBackgroundService {
  private readonly plugin =
    registerPlugin<Record<'habilitar' | 'iniciar' | 'parar', () => Promise<void>>>(
      'atividadebackground',
    );

  async iniciar(): Promise<void> {
    if (ehIos() && (await tentar(() => this.plugin.habilitar())))
      await tentar(() => this.plugin.iniciar());
  }

  async parar(): Promise<void> {
    if (ehIos()) await tentar(() => this.plugin.parar());
  }
}
