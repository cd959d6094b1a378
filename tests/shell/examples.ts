import type { Examples } from '../walk/example.ts';

const parceiros = { params: { tab: 'parceiros' } };

export const examples: Examples = {
  'ofertas/loja/:tab': parceiros,
  'ofertas/loja/:tab/:id': { params: { tab: 'descontos', id: 'parceiros' } },
  'orbel/ofertas/loja/:tab': parceiros,
  // A new place begins with its address.
  'salvar-local': { thenLeadsTo: '/selecionar-endereco-gps/localEnderecoSalvar' },
  'produtos/onboarding-dinamico': {
    records: { secao: { nome: 'Teleorientação', id: 3, rotaExtra: '/orbel/home' } },
  },
  // Laid over it the first time.
  'primeiro-acesso': { thenLeadsTo: '/onboarding-orbel' },
  'faculdadevestra/home': { thenLeadsTo: '/onboarding-orbel' },
};
