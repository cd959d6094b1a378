import type { Ponto } from '../../core/device/google-maps-service';

/** The back ends send degrees as numbers or as texts, and not for every place. */
export function pontoDe(
  lugar?: { latitude?: number | string | null; longitude?: number | string | null } | null,
): Ponto | undefined {
  const ponto = { lat: Number(lugar?.latitude), lng: Number(lugar?.longitude) };
  return ponto.lat && ponto.lng ? ponto : undefined;
}
