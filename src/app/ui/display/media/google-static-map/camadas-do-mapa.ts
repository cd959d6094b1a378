import type { Ponto } from '#core/device/google-maps-service';

/** A point of a track that may have pauses: the parts between them are drawn apart. */
export interface PontoDoTrajeto extends Ponto {
  /** A whole number. */
  segmento: number;
}

/** The provider takes no address of more than 16,384 letters. A picture shows no more of them anyway. */
const MAXIMO_DE_PONTOS = 1000;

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

/** A line for each part of the track, whose ends are always drawn. */
export function trajeto(pontos: readonly PontoDoTrajeto[], cor: string): string {
  const passo = Math.ceil(pontos.length / MAXIMO_DE_PONTOS);
  return [...new Set(pontos.map(({ segmento }) => segmento))]
    .sort((um, outro) => um - outro)
    .map((segmento) => pontos.filter((ponto) => ponto.segmento === segmento))
    .map((parte) => parte.filter((_, i) => i % passo === 0 || i === parte.length - 1))
    .map((parte) => trajetoCodificado(codificar(parte), cor))
    .join('');
}

/** A track in the provider's short form, which may have its backslashes doubled on the way here. */
export function trajetoCodificado(codigo: string, cor: string): string {
  const lugares = encodeURIComponent(codigo.replaceAll('\\\\', '\\'));
  return `&path=weight:5${E}color:0x${cor}ff${E}enc:${lugares}`;
}

/** The way from each point to the next in hundred-thousandths of a degree, five bits to a letter. */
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
