import { Service } from '@angular/core';

import { ehAndroid } from '#core/config/plataforma';
import { tentar } from '#core/config/plugin';

const plugin = () => import('@capacitor/privacy-screen');

/**
 * Keeps screenshots from showing what is private. Browsers can't, nor can iPhones: there the plugin only
 * covers the app behind each question of the phone, and the camera that should open then never does.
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
