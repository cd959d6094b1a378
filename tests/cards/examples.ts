/*
 * Supplies the values that fill in the parameters of the card routes, keyed by route pattern. The
 * names under `params` must equal the `:name` parts of the key, and `onlyIn` ties a route to one
 * tenant.
 */
import type { Examples } from '../walk/example.ts';

const daCooperativa = { params: { numeroCarteira: '08650001234567000' } };

export const examples: Examples = {
  'produtos/odonto-carteira/:numero': { params: { numero: '03120007720154000' } },
  'produtos/saude-seguradora-carteira/:numero': {
    onlyIn: 'dezeviz',
    params: { numero: '09940004410027000' },
  },
  'produtos/saude-singular-carteira/:numeroCarteira': daCooperativa,
  'produtos/saude-singular-carteira-brasil/:numeroCarteira': daCooperativa,
  'produtos/vida-carteira/:certificado/:proposta/:numero': {
    params: { certificado: '004501', proposta: '793120045', numero: '93120045' },
  },
  'produtos/vida-carteira/:proposta/:numero': {
    params: { proposta: '793120045', numero: '93120045' },
  },
};
