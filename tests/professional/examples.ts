/*
 * Builds the walk's examples for the professional area from the route table, leaving out
 * redirects. Every page gets the doctor and the cooperative as defaults, and needs adds
 * parameters, a query or records for some paths.
 */
import { raffles } from '../../backend/content/professional/engagement.ts';
import { routesByArea } from '../../tools/routes.ts';
import type { Examples } from '../walk/example.ts';

/**
 * Raffles are taken by position, the first and the third, so their order in the back end's content
 * matters.
 */
const [aberto, , finalizado] = raffles();
const quiz = { params: { identificador: 'cooperativismo' } };

const needs: Examples = {
  'professional/extrato-producao-medica-categoria/:codigoEvento': {
    params: { codigoEvento: '102' },
  },
  'professional/extrato-producao-medica-evento/:codigoEvento/:idServico': {
    params: { codigoEvento: '102', idServico: '40901106' },
  },
  'professional/detalhes-evento': { query: { eventoId: '1' } },
  'professional/formulario-evento': { query: { eventoId: '2' } },
  'professional/voucher-evento': { query: { eventoId: '1' }, isLast: true },
  'professional/quiz-introducao/:identificador': quiz,
  'professional/quiz-resultado/:identificador': quiz,
  'professional/sorteios/detalhe-vigente': { records: { sorteio: { ...aberto, imagem: '' } } },
  'professional/sorteios/detalhe-finalizado': {
    records: { sorteio: { ...finalizado, imagem: '' } },
  },
  'professional/sorteios/inscricao': { query: { idSorteio: '1' } },
};

const routes = (await routesByArea()).get('professional') ?? [];

/**
 * The entry from needs is spread last and wins over the defaults. A path without one adds nothing.
 */
export const examples: Examples = Object.fromEntries(
  routes
    .filter(({ redirectTo }) => !redirectTo)
    .map(({ path }) => [path, { member: 'médica', onlyIn: 'singular', ...needs[path] }]),
);
