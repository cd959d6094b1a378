import { inject } from '@angular/core';

import { AvisoService } from '../overlays/aviso-service';

const AVISO =
  'Ainda estamos enviando. Para sair mesmo assim, volte de novo, e depois confira se o pedido chegou.';

/** In ms. A second tap sooner belongs to the first; later, the notice has gone. */
const TOQUE_DUPLO = 800;
const AVISO_VISIVEL = 6000;

/**
 * For the `canDeactivate` of a page that is sending something. Leaving would not take that back, only
 * hide what came of it: the first step back says so, and only another one leaves.
 */
export class SaidaDuranteEnvio {
  private readonly avisoService = inject(AvisoService);
  private avisadoEm = -Infinity;

  permitir(): boolean {
    const passou = performance.now() - this.avisadoEm;
    if (passou > AVISO_VISIVEL) {
      this.avisadoEm = performance.now();
      void this.avisoService.mostrar(AVISO, AVISO_VISIVEL);
      return false;
    }
    return passou > TOQUE_DUPLO;
  }
}
