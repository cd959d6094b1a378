import { Service } from '@angular/core';

import { tentar } from '#core/config/plugin';

const plugin = () => import('@capacitor/screen-orientation');

/** The app stands upright; wide tables and videos may turn it. A desktop browser refuses. */
@Service()
export class OrientacaoService {
  travar(orientation: 'portrait' | 'landscape'): Promise<boolean> {
    return tentar(async () => (await plugin()).ScreenOrientation.lock({ orientation }));
  }

  liberar(): Promise<boolean> {
    return tentar(async () => (await plugin()).ScreenOrientation.unlock());
  }
}
