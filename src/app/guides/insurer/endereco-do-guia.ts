import { Injector, inject } from '@angular/core';

import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';

/** Gives the phone's position to the guide, as the place to search around, when the session has found it. */
export function enderecoDoGuia(): (endereco: EnderecoGps) => void {
  const injector = inject(Injector);
  return (endereco) =>
    void import('../../lines/health/guia-store')
      .then((m) => injector.get(m.GuiaStore).setState({ endereco }))
      .catch(console.warn);
}
