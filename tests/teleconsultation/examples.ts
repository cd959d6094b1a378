import { moment } from '../../backend/dates.ts';
import type { Examples } from '../walk/example.ts';

const consulta = {
  numeroGuiaOperadora: '30551200',
  nomeBeneficiario: 'Maria Aparecida dos Santos Albuquerque Figueiredo',
  numeroCarteira: '08650001240125000',
  dataSolicitacao: moment(-1),
  urlPaciente: '/paginas/telemedicina',
};

const teleconsulta = 'produtos/saude-singular-teleconsulta';
/** Opened without the choices of the form, its later steps lead to the history, where a request begins. */
const passo = { leadsTo: `/${teleconsulta}/historico` };

export const examples: Examples = {
  'produtos/saude-seguradora-atendimento-medico/selecao-beneficiarios': {
    query: { programa: '2' },
  },
  [`${teleconsulta}/detalhe`]: { query: { numeroAgendamentoMv: '48211' } },
  [`${teleconsulta}/selecao-agenda`]: passo,
  [`${teleconsulta}/selecao-medico`]: passo,
  [`${teleconsulta}/selecao-unidade`]: passo,
  'professional/teleconsulta/detalhe': { records: { consulta } },
};
