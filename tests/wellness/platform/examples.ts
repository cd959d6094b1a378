import type { Examples } from '../../walk/example.ts';

export const examples: Examples = {
  'zad-iziro/gadgets-integracao-conexao/:chave': { params: { chave: 'pulsario' } },
};
