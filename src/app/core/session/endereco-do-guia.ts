import { InjectionToken } from '@angular/core';

import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';

/** Passes the phone's place on to the insurer's provider guide, which then searches around it. */
export const ENDERECO_DO_GUIA = new InjectionToken<(endereco: EnderecoGps) => void>(
  'ENDERECO_DO_GUIA',
  { factory: () => () => undefined },
);
