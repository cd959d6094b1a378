import type { Ponto } from '#core/device/google-maps-service';

/** A point of a track that may have pauses: the parts between them are drawn apart. */
export interface PontoDoTrajeto extends Ponto {
  /** A whole number. */
  segmento: number;
}

/** "|" in an address. */
const E = '%7C';

/** A pin, and the map around it. */
export function marcador({ lat, lng }: Ponto, label = '', icone?: string): string {
  const icon = icone ? `${E}icon:${encodeURIComponent(icone)}` : '';
  const lugar = `${lat}, ${lng}`;
  return (
    `&center=${lugar}&zoom=12&markers=color:0x00995dff${icon}` +
    `${E}label:${encodeURIComponent(label)}${E}${lugar}`
  );
}

/** A line for each part of the track. */
export function trajeto(pontos: readonly PontoDoTrajeto[], cor: string): string {
  const segmentos = new Map<number, string[]>();
  for (const { lat, lng, segmento } of pontos) {
    segmentos.set(segmento, [...(segmentos.get(segmento) ?? []), `${lat},${lng}`]);
  }
  return [...segmentos]
    .sort(([um], [outro]) => um - outro)
    .map(([, doSegmento]) => linha(cor, doSegmento.join(E)))
    .join('');
}

/** A track in the provider's short form, which may have its backslashes doubled on the way here. */
export function trajetoCodificado(codigo: string, cor: string): string {
  return linha(cor, `enc:${codigo.replaceAll('\\\\', '\\')}`);
}

function linha(cor: string, lugares: string): string {
  return `&path=weight:5${E}color:0x${cor}ff${E}${lugares}`;
}
