/*
 * Derives a card's colour line from its plan flags and gathers the tenant's image paths under
 * fixed keys.
 */
import { environment } from '#core/config/environment';
import type { DadosCartaoVestra } from '../dados-cartao-vestra';

export const DISQUE_ANS = 'Disque-ANS 0800 701 9656 www.gov.br/ans';

/** The theme's `line` that gives the card of a plan its colours. */
export function corDoCartao(cartao: DadosCartaoVestra): string {
  // Tested before planoLowCost, so a card that has both flags gets 'saude', not 'bemestar'.
  if (cartao.planoMarvio || cartao.planoVestraUlvane) return 'saude';
  return cartao.planoLowCost ? 'bemestar' : 'plano';
}

/**
 * The front of the card picks its logo by key, so renaming one here affects that lookup.
 */
export function imagensDoCartao() {
  const { assetImgUri } = environment;
  return {
    logo: `assets/img/${assetImgUri}/produtos/singular-carteira/logo.svg`,
    logoVerde: `assets/img/${assetImgUri}/produtos/singular-carteira/vestra-logo-verde.svg`,
    frente: `assets/img/${assetImgUri}/produtos/singular-carteira/quorsa/frente.png`,
    verso: `assets/img/${assetImgUri}/produtos/singular-carteira/quorsa/verso.png`,
    hospitais: `assets/img/${assetImgUri}/produtos/singular-carteira/quorsa/verso-hospitais.png`,
  };
}
