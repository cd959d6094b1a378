import type { Ponto } from '#core/device/google-maps-service';
import { lerPonto } from '../shared/contato-do-prestador-service';

/** A place's coordinates. The back ends send them as numbers or as texts, and not for every place. */
export function pontoDe(
  lugar?: { latitude?: number | string | null; longitude?: number | string | null } | null,
): Ponto | undefined {
  return lerPonto(lugar?.latitude, lugar?.longitude);
}
