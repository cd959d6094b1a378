import type { Examples } from '../walk/example.ts';

const proposal = { params: { numeroProposta: '80450117' } };
/** The walk passes no face check. */
const withheld = { leadsTo: '/produtos/previdencia-detalhes' };

export const examples: Examples = {
  'produtos/previdencia-aporte/:numeroProposta': proposal,
  'produtos/previdencia-aporte-multifundos/:numeroProposta': proposal,
  'produtos/previdencia-detalhes/:numeroProposta': proposal,
  'produtos/previdencia-extrato/:numero': withheld,
  'produtos/previdencia-historico-resgate': withheld,
  'produtos/previdencia-historico-resgate/:numeroPedido': withheld,
  'produtos/previdencia-resgate/:numeroProposta': withheld,
  'produtos/previdencia-simulador-resgate/:numero': withheld,
  'produtos/vida-detalhes/:apolice/:proposta': {
    params: { apolice: '93120045', proposta: '793120045' },
  },
};
