/*
 * Gives the pages under both reimbursement paths what they need to be opened on their own, keyed
 * by route without a leading slash: a query, records or a certain member. The two `ouvidoria`
 * pages share one object.
 */
import type { Examples } from '../walk/example.ts';

const saude = 'produtos/saude-seguradora-reembolsos';
const ouvidoria = { query: { tipoSolicitacao: 'reembolso', protocolo: '30076420260305007001' } };

export const examples: Examples = {
  [`${saude}/ouvidoria`]: ouvidoria,
  [`${saude}/resolver-pendencia-reembolso`]: {
    query: { numero: '27111', protocolo: '30076420260305007001' },
  },
  [`${saude}/solicitar-reembolso/sessoes`]: { records: { procedimento: 'Psicologia' } },
  // Minors are not asked for their face.
  [`${saude}/solicitar-reembolso/solicitar`]: { member: 'dependente de 16' },
  'produtos/reembolsos/ouvidoria': ouvidoria,
  'produtos/reembolsos/solicitar-reembolso/sessoes': { records: { procedimento: 'Psicologia' } },
};
