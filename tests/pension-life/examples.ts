import type { Examples } from '../walk/example.ts';

const numero = '80450117';
const proposal = { onlyIn: 'dezeviz', params: { numeroProposta: numero, numero } } as const;
const withFace = { ...proposal, comRosto: true } as const;

export const examples: Examples = {
  'produtos/previdencia-aporte/:numeroProposta': proposal,
  'produtos/previdencia-aporte-multifundos/:numeroProposta': proposal,
  'produtos/previdencia-detalhes/:numeroProposta': proposal,
  'produtos/previdencia-extrato/:numero': withFace,
  'produtos/previdencia-historico-resgate': { ...withFace, records: { proposta: { numero } } },
  'produtos/previdencia-historico-resgate/:numeroPedido': {
    ...withFace,
    params: { numeroPedido: '48112' },
  },
  'produtos/previdencia-resgate/:numeroProposta': {
    ...proposal,
    records: {
      detalheProposta: {},
      resgatePayload: { numeroProposta: numero, resgateTotal: false, reservas: [] },
      resgateTipo: 'resgateParcial',
      regimeTributacao: 'regressivo',
      infoSimulacao: { valorTotalBaseIR: 1000, valorTotalIRPF: 225, valorTotalLiquido: 775 },
    },
  },
  'produtos/previdencia-simulador-resgate/:numero': withFace,
  'produtos/vida-detalhes/:apolice/:proposta': {
    onlyIn: 'dezeviz',
    params: { apolice: '93120045', proposta: '793120045' },
  },
};
