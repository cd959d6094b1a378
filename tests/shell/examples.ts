import type { Examples } from '../walk/example.ts';

export const examples: Examples = {
  // A new place begins with its address.
  'salvar-local': { thenLeadsTo: '/selecionar-endereco-gps/localEnderecoSalvar' },
};
