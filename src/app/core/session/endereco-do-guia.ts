import { InjectionToken } from '@angular/core';

import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';

/** The insurer's provider guide searches around the place that was found. */
export const ENDERECO_DO_GUIA = new InjectionToken<(endereco: EnderecoGps) => void>(
  'ENDERECO_DO_GUIA',
  { factory: () => () => undefined },
);
