import { Service } from '@angular/core';

import { tentar } from '#core/config/plugin';

/** The splash screen, which the phone shows until the first page is ready. */
@Service()
export class TelaDeAberturaService {
  esconder(): Promise<boolean> {
    return tentar(async () => (await import('@capacitor/splash-screen')).SplashScreen.hide());
  }
}
