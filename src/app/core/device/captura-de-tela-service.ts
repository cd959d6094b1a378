import { Service } from '@angular/core';

import { ehDispositivo } from '#core/config/plataforma';
import { tentar } from '#core/config/plugin';

const plugin = () => import('@capacitor/privacy-screen');

/** Keeps screenshots from showing what is private. Browsers can't. */
@Service()
export class CapturaDeTelaService {
  async bloquear(): Promise<boolean> {
    return ehDispositivo() && tentar(async () => (await plugin()).PrivacyScreen.enable());
  }

  async permitir(): Promise<boolean> {
    return ehDispositivo() && tentar(async () => (await plugin()).PrivacyScreen.disable());
  }
}
