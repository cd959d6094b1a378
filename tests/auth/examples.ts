import type { Examples } from '../walk/example.ts';

export const examples: Examples = {
  'tentar-outra-forma': { records: { valueCPF: '52998224725' } },
};
