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
  // These pages open without a log-in, but only a member has a consent term to show.
  'aceitar-termo-lgpd': { member: '' },
  'aceitar-termo-lgpd-cadastro': { member: '' },
  'aceitar-termo-lgpd-configuracao': { member: '' },
};
