import type { Examples } from '../../walk/example.ts';

export const examples: Examples = {
  'aceitar-termo-consentimento': {
    member: 'termo de consentimento',
    records: {
      termoConsentimento: {
        idTermo: 7,
        consentimentos: [{ idConsentimento: 1, titulo: 'Comunicações', descricao: 'Por e-mail' }],
      },
    },
  },
  // Pages that open without a guard, though only a member has a term.
  'aceitar-termo-lgpd': { member: '' },
  'aceitar-termo-lgpd-cadastro': { member: '' },
  'aceitar-termo-lgpd-configuracao': { member: '' },
};
