/*
 * Chooses a card's colour line from its plan flags and builds image paths for the tenant.
 */
import { environment } from '../../core/config/environment';
import type { DadosCartaoVestra } from '../dados-cartao-vestra';

export const DISQUE_ANS = 'Disque-ANS 0800 701 9656 www.gov.br/ans';

/** The `line` whose colours a plan's card has. */
export function corDoCartao(cartao: DadosCartaoVestra): string {
  // These flags win over planoLowCost: a card with both planoMarvio and planoLowCost is 'saude'.
  if (cartao.planoMarvio || cartao.planoVestraUlvane) return 'saude';
  return cartao.planoLowCost ? 'bemestar' : 'plano';
}

export function imagemDoCartao(arquivo: string): string {
  return `assets/img/${environment.assetImgUri}/produtos/singular-carteira/${arquivo}`;
}
