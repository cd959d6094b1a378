import { inject } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ApiResponse } from '../../core/http/api-response';
import { EnvioUnico } from '../../core/http/envio-unico';
import { AvisoService } from '../../core/overlays/aviso-service';

/** For a button inside a card, which has no room for a failure's text: a toast says it. */
export class EnvioComAviso extends EnvioUnico {
  private readonly avisoService = inject(AvisoService);

  override async fazer<T extends ApiResponse>(pedido: Observable<T>): Promise<T | undefined> {
    const resposta = await super.fazer(pedido);
    if (this.falha()) void this.avisoService.mostrar(this.falha(), 5000, 'danger');
    return resposta;
  }
}
