import { Service } from '@angular/core';

import { ehAndroid } from '#core/config/plataforma';
import { tentar } from '#core/config/plugin';

const plugin = () => import('@capacitor/privacy-screen');

/**
 * Keeps private data out of screenshots. Works only on Android: browsers can't. On iPhones the plugin only
 * covers the app during each question of the phone, and a camera that should open after the question never
 * does.
 */
@Service()
export class CapturaDeTelaService {
  async bloquear(): Promise<boolean> {
    return ehAndroid() && tentar(async () => (await plugin()).PrivacyScreen.enable());
  }

  async permitir(): Promise<boolean> {
    return ehAndroid() && tentar(async () => (await plugin()).PrivacyScreen.disable());
  }
}
