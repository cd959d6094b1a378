import { Service } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { executar, ouvir } from '#core/config/plugin';

export interface EstadoRede {
  conectado: boolean;
  tipo: 'wifi' | 'cellular' | 'none' | 'unknown';
}

interface Status {
  connected: boolean;
  connectionType: EstadoRede['tipo'];
}

const plugin = () => import('@capacitor/network');
const estadoDe = (status: Status): EstadoRede => ({
  conectado: status.connected,
  tipo: status.connectionType,
});

/** The phone's connection: as it is, and each time it changes. */
@Service()
export class RedeService {
  readonly mudancas: Observable<EstadoRede> = ouvir<Status>(async (ouvinte) =>
    (await plugin()).Network.addListener('networkStatusChange', ouvinte),
  ).pipe(map(estadoDe));

  async estado(): Promise<EstadoRede> {
    return estadoDe(await executar(async () => (await plugin()).Network.getStatus()));
  }
}
