import { Service } from '@angular/core';
import { registerPlugin } from '@capacitor/core';

import { ehDispositivo } from './plataforma';
import { tentar } from './plugin';

/** Our own plugin. A package without its native part goes on without background mode. */
const SegundoPlano = registerPlugin<{
  enable(options: { silent: boolean }): Promise<void>;
  disable(): Promise<void>;
}>('SegundoPlano');

/** Lets the app go on while the member is in another one, without a notification. */
@Service()
export class SegundoPlanoService {
  async ativar(): Promise<boolean> {
    return ehDispositivo() && tentar(() => SegundoPlano.enable({ silent: true }));
  }

  async desativar(): Promise<boolean> {
    return ehDispositivo() && tentar(() => SegundoPlano.disable());
  }
}
