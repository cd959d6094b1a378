import type { Examples } from '../walk/example.ts';

const prescricao = {
  codigoPrescricao: '904417',
  data: '2026-05-05 14:30:00',
  medico: 'Helena Prado',
  especialidade: 'Clínica Médica',
  items: [{ nome: 'Losartana 50 mg' }],
};

export const examples: Examples = {
  'prescricao-eletronica/detalhe': { records: { prescricao } },
  'produtos/avaliacao-saude-bucal': { thenLeadsTo: '/produtos/onboarding-funcionalidade-lisel' },
  'produtos/formularios-lumio-bem/formulario': { records: { idFormulario: 1 } },
  // Opened without the person for whom the request is, the page leads to the beginning of the request.
  'produtos/novo-transcricao-exames/novo-anexo': { leadsTo: '/produtos/novo-transcricao-exames' },
  'produtos/novo-transcricao-exames/novo-codigo': {
    records: {
      edit: { NomeArquivo: 'IMG-a1B2c3D.jpeg', spSadtSimplificado: {} },
      codigos: { procedimentos: [{ codigo: '40302040', descricao: 'Glicose' }] },
    },
  },
  'produtos/novo-transcricao-exames/novo-local': {
    records: {
      configuracoes: { mensagemMapa: '<h2>Você vai fazer os exames na nossa região?</h2>' },
    },
  },
  'produtos/transcricao-exames/anexo': { leadsTo: '/produtos/transcricao-exames/historico' },
};
