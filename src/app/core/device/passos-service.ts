import { Service, inject } from '@angular/core';
import { EMPTY, type Observable, defer, map } from 'rxjs';

import { ehDispositivo } from '#core/config/plataforma';
import { executar, ouvir, tentar } from '#core/config/plugin';
import { PermissoesService } from './permissoes-service';

const plugin = () => import('@capgo/capacitor-pedometer');

/** The phone's step counter. A browser has none. */
@Service()
export class PassosService {
  private readonly permissoesService = inject(PermissoesService);

  async disponivel(): Promise<boolean> {
    if (!ehDispositivo()) return false;
    const { CapacitorPedometer } = await plugin();
    return (await executar(() => CapacitorPedometer.isAvailable())).stepCounting;
  }

  /** The number of steps since the subscription began, emitted each time the phone counts more. */
  readonly passos: Observable<number> = defer(() =>
    ehDispositivo()
      ? ouvir<{ numberOfSteps?: number }>(async (ouvinte) => {
          const { CapacitorPedometer } = await plugin();
          // Android counts nothing without permission. It can show only one permission question at a time, so
          // wait for the last one.
          await this.permissoesService.pergunta;
          await CapacitorPedometer.requestPermissions();
          const registro = await CapacitorPedometer.addListener('measurement', ouvinte);
          await CapacitorPedometer.startMeasurementUpdates();
          return {
            remove: async () => {
              await tentar(() => CapacitorPedometer.stopMeasurementUpdates());
              await registro.remove();
            },
          };
        }).pipe(map(({ numberOfSteps = 0 }) => numberOfSteps))
      : EMPTY,
  );
}
