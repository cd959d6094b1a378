import { lerValor } from './dinheiro.ts';
import { type Texto, textoDe } from './texto.ts';

/** Reads a distance that the back end has sent: 1.5, "1.5", "1,5 km", "1.234,5 km". Null if there is none. */
export function lerDistancia(valor: Texto): number | null {
  return lerValor(typeof valor === 'number' ? valor : textoDe(valor).replace(/\s*km\s*$/i, ''));
}

/** "1,3 km", or the empty text. */
export function formatarDistancia(valor: Texto): string {
  const km = lerDistancia(valor);
  return km === null ? '' : `${km.toLocaleString('pt-BR', { maximumFractionDigits: 1 })} km`;
}
