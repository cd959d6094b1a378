import type { Examples } from '../walk/example.ts';

export const examples: Examples = {
  // A course that the store sells, with its cart.
  'faculdadevestra/curso-detalhes/:id': { params: { id: '201' } },
};
