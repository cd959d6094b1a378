import { textoDeHtml } from '#core/text/texto-de-html';

/** For whoever reads half as fast as most, in ms. */
const POR_PALAVRA = 500;
const ATE_NOTAR = 1500;

/** How long a notice stays at least, in ms: nobody can call it back. */
export function tempoDeLeitura(texto: string): number {
  return ATE_NOTAR + textoDeHtml(texto).split(/\s+/).length * POR_PALAVRA;
}
