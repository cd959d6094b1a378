import { textoDeHtml } from '#core/text/texto-de-html';

/** In ms. Enough for people who read half as fast as most. */
const POR_PALAVRA = 500;
const ATE_NOTAR = 1500;

/** In ms. How long a toast must stay at least, because the member can't open it again. */
export function tempoDeLeitura(texto: string): number {
  return ATE_NOTAR + textoDeHtml(texto).split(/\s+/).length * POR_PALAVRA;
}
