import type { Examples } from '../../walk/example.ts';

const today = new Date().toLocaleDateString('pt-BR', { timeZone: 'America/Sao_Paulo' });

export const examples: Examples = {
  'zad-iziro/atividade/:idAtividade/:recurso': {
    params: { idAtividade: 'moves-1001-2', recurso: 'self' },
  },
  'zad-iziro/atividade/edicao/:id/:recurso': { params: { id: 'moves-1001-1', recurso: 'self' } },
  'zad-iziro/atividade-sem-gps': { isLast: true },
  'zad-iziro/sono-detalhe/:dataSono': { params: { dataSono: today } },
};
