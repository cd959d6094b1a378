import type { Examples } from '../walk/example.ts';

const canal = { idContato: '107', tempoResposta: 'Até 7 dias úteis' };

export const examples: Examples = {
  'contato-auditoria': { member: '', query: canal },
  'feedback-app': { member: '', query: canal },
  'formulario-ouvidoria': { member: '', query: { typeForm: 'manifestacao' } },
  'perguntas-categoria/:id': { params: { id: '7' } },
  'produtos/odonto-chamado-detalhe/:id': { params: { id: '3' } },
};
