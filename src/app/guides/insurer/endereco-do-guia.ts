import { Injector, inject } from '@angular/core';

import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';

/** Gives the guide the phone's place, when the session has come to know it. */
export function enderecoDoGuia(): (endereco: EnderecoGps) => void {
  const injector = inject(Injector);
  return (endereco) =>
    void import('../../lines/health/guia-store')
      .then((m) => injector.get(m.GuiaStore).setState({ endereco }))
      .catch(console.warn);
}
