/** Where a flow without a route ends. */
const INICIO = ['/orbel', 'home'];

export interface RotaLida {
  caminho: string;
  /** The part of the route after "?". */
  query: string;
}

/**
 * Reads a route that was passed from page to page: a path, its segments, or the JSON text of either. Each page
 * may have turned it into JSON once more.
 */
export function lerRotaDaBiometria(rota: unknown): string | string[] | undefined {
  if (Array.isArray(rota)) return rota.length ? rota.map(String) : undefined;
  if (typeof rota !== 'string' || !rota) return undefined;
  try {
    const lida: unknown = JSON.parse(rota);
    return typeof lida === 'string' || Array.isArray(lida) ? lerRotaDaBiometria(lida) : rota;
  } catch {
    return rota;
  }
}

export function separarRota(rota: unknown): RotaLida {
  const lida = [lerRotaDaBiometria(rota) ?? INICIO].flat().join('/');
  const [, caminho, query = ''] = /^([^?]*)\??(.*)$/s.exec(lida) ?? [];
  return { caminho: caminho.replace(/\/{2,}/g, '/'), query };
}
