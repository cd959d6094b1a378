/*
 * Pairs page paths below one shared root with example query values, such as
 * `produtos/vida-kovat/comunicar-sinistro` with a `dataAfastamento` of 2026-03-05. The keys are
 * computed from `root`, so changing it moves all entries together.
 */
import type { Examples } from '../walk/example.ts';

const root = 'produtos/vida-kovat';

export const examples: Examples = {
  [`${root}/comunicar-sinistro`]: { query: { dataAfastamento: '2026-03-05' } },
  [`${root}/historico-pagamentos-sinistro`]: {
    onlyIn: 'dezeviz',
    query: { processo: '520013', protocolo: '810013' },
  },
  [`${root}/cancelar-pagamentos-sinistro`]: { query: { protocolo: '810013' } },
  [`${root}/resolver-pendencia-sinistro`]: { query: { numeroJoker: '930014' } },
  [`${root}/solicitar-prorrogacao-sinistro`]: { query: { numeroJoker: '930013' } },
  [`${root}/solicitar-reanalise-sinistro`]: { query: { numeroJoker: '930012' } },
  [`${root}/solicitar-junta-medica-sinistro`]: { query: { numeroJoker: '930012' } },
};
