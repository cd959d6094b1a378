import { Service } from '@angular/core';

import { tentar } from '#core/config/plugin';

const plugin = () => import('@capacitor/screen-orientation');

/**
 * The app is locked to portrait. Wide tables and videos may turn the screen. Browsers on computers refuse both.
 */
@Service()
export class OrientacaoService {
  travar(orientation: 'portrait' | 'landscape'): Promise<boolean> {
    return tentar(async () => (await plugin()).ScreenOrientation.lock({ orientation }));
  }

  liberar(): Promise<boolean> {
    return tentar(async () => (await plugin()).ScreenOrientation.unlock());
  }
}
