import type { Examples } from '../walk/example.ts';

export const examples: Examples = {
  // One of the store, with its cart.
  'faculdadevestra/curso-detalhes/:id': { params: { id: '201' } },
};
