import { InjectionToken } from '@angular/core';

import type { Secao } from '#core/models/secao';

/**
 * Opens what a section names by a word in place of an address, or by a feature's number alone. True when it
 * opened, false when it couldn't, which the member has been told; undefined for any other section.
 */
export type AbrirEspecial = (secao: Secao) => Promise<boolean | undefined>;

export const ABRIR_ESPECIAL = new InjectionToken<AbrirEspecial>('ABRIR_ESPECIAL', {
  factory: () => () => Promise.resolve(undefined),
});
