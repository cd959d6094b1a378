import { Service } from '@angular/core';
import { registerPlugin } from '@capacitor/core';

import { ehIos } from './plataforma';
import { tentar } from './plugin';

const plugin =
  registerPlugin<Record<'habilitar' | 'iniciar' | 'parar', () => Promise<void>>>(
    'atividadebackground',
  );

/** Keeps a GPS recording alive while an iPhone shows another app. */
@Service()
export class AtividadeBackgroundService {
  async iniciar(): Promise<void> {
    if (ehIos() && (await tentar(() => plugin.habilitar()))) await tentar(() => plugin.iniciar());
  }

  async parar(): Promise<void> {
    if (ehIos()) await tentar(() => plugin.parar());
  }
}
