import { inject } from '@angular/core';

import { motivoDaFalha } from '#core/http/desfecho';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { AvisoService } from '#core/overlays/aviso-service';

/** For requests that a tap starts in order to open something. If one fails, a message tells the member. */
export function consultaDaFaculdade(): ConsultaAoToque {
  const avisoService = inject(AvisoService);
  return new ConsultaAoToque((_, erro) => {
    const texto = motivoDaFalha(erro) || 'Não foi possível abrir agora. Tente novamente.';
    void avisoService.mostrar(texto, 5000, 'danger');
  });
}
