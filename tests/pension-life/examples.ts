import type { Examples } from '../walk/example.ts';

const proposal = { params: { numeroProposta: '80450117' } };
/** The walk passes no face check. */
const withheld = { leadsTo: '/produtos/previdencia-detalhes' };
const withheldOfOne = { leadsTo: '/produtos/previdencia-detalhes/1' };

export const examples: Examples = {
  'produtos/previdencia-aporte/:numeroProposta': proposal,
  'produtos/previdencia-aporte-multifundos/:numeroProposta': proposal,
  'produtos/previdencia-detalhes/:numeroProposta': proposal,
  'produtos/previdencia-extrato/:numero': withheldOfOne,
  'produtos/previdencia-historico-resgate': withheld,
  'produtos/previdencia-historico-resgate/:numeroPedido': withheld,
  'produtos/previdencia-resgate/:numeroProposta': withheld,
  'produtos/previdencia-simulador-resgate/:numero': withheldOfOne,
  'produtos/vida-detalhes/:apolice/:proposta': {
    params: { apolice: '93120045', proposta: '793120045' },
  },
};
