import { Service } from '@angular/core';

import { tentar } from '#core/config/plugin';

/** The picture that the phone shows until the app has something to show. */
@Service()
export class TelaDeAberturaService {
  esconder(): Promise<boolean> {
    return tentar(async () => (await import('@capacitor/splash-screen')).SplashScreen.hide());
  }
}
