import type { Ponto } from '#core/device/google-maps-service';

/** A point of a recorded track. At each pause a new `segmento` begins: no line is drawn between two of them. */
export interface PontoDoTrajeto extends Ponto {
  /** The number of the part. */
  segmento: number;
}

/**
 * A track with more points is thinned out: the map service accepts URLs of up to 16,384 characters. In the
 * picture the difference can't be seen.
 */
const MAXIMO_DE_PONTOS = 1000;

/** "|" in a URL. */
const E = '%7C';

/** URL parameters for a marker in the middle of the map. */
export function marcador({ lat, lng }: Ponto, label = '', icone?: string): string {
  const icon = icone ? `${E}icon:${encodeURIComponent(icone)}` : '';
  const lugar = `${lat}, ${lng}`;
  return (
    `&center=${lugar}&zoom=12&markers=color:0x00995dff${icon}` +
    `${E}label:${encodeURIComponent(label)}${E}${lugar}`
  );
}

/**
 * URL parameters for a track: one line for each part. The first and the last point of a part are always drawn.
 */
export function trajeto(pontos: readonly PontoDoTrajeto[], cor: string): string {
  const passo = Math.ceil(pontos.length / MAXIMO_DE_PONTOS);
  return [...new Set(pontos.map(({ segmento }) => segmento))]
    .sort((um, outro) => um - outro)
    .map((segmento) => pontos.filter((ponto) => ponto.segmento === segmento))
    .map((parte) => parte.filter((_, i) => i % passo === 0 || i === parte.length - 1))
    .map((parte) => trajetoCodificado(codificar(parte), cor))
    .join('');
}

/**
 * URL parameters for a track in the map service's short form ("encoded polyline"). Some sources double its
 * backslashes: undo that.
 */
export function trajetoCodificado(codigo: string, cor: string): string {
  const lugares = encodeURIComponent(codigo.replaceAll('\\\\', '\\'));
  return `&path=weight:5${E}color:0x${cor}ff${E}enc:${lugares}`;
}

/**
 * Converts points to the short form ("encoded polyline"): the distances from point to point in 1/100,000 of a
 * degree, with five bits in each character.
 */
function codificar(pontos: readonly Ponto[]): string {
  let anterior = [0, 0];
  return pontos
    .map(({ lat, lng }) => {
      const atual = [lat, lng].map((graus) => Math.round(graus * 1e5));
      const letras = atual.map((valor, i) => letrasDe(valor - anterior[i])).join('');
      anterior = atual;
      return letras;
    })
    .join('');
}

function letrasDe(diferenca: number): string {
  let resto = diferenca < 0 ? ~(diferenca << 1) : diferenca << 1;
  let letras = '';
  for (; resto >= 32; resto >>= 5) letras += String.fromCharCode((resto & 31) + 32 + 63);
  return letras + String.fromCharCode(resto + 63);
}
