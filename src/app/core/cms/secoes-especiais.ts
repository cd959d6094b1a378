import { InjectionToken } from '@angular/core';

import type { Secao } from '#core/models/secao';

/**
 * Opens sections that have a keyword in place of a URL, or only the number of a feature. Gives true when the
 * section opened, and false when it couldn't, which the member has been told. For any other section it gives
 * undefined.
 */
export type AbrirEspecial = (secao: Secao) => Promise<boolean | undefined>;

export const ABRIR_ESPECIAL = new InjectionToken<AbrirEspecial>('ABRIR_ESPECIAL', {
  factory: () => () => Promise.resolve(undefined),
});
