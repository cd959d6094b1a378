import { ESTADOS } from '#core/models/estados';
import { NormalizeUtils } from './normalize-utils';

/** The two letters of a state that is given by them or by its name; nothing for anything else. */
export function siglaDoEstado(texto: string | null | undefined): string | undefined {
  const procurado = NormalizeUtils.fullNormalize(texto);
  return Object.entries(ESTADOS).find((um) =>
    um.some((escrito) => NormalizeUtils.fullNormalize(escrito) === procurado),
  )?.[0];
}
