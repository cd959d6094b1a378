import { moment } from '../../backend/dates.ts';
import type { Examples } from '../walk/example.ts';

const consulta = {
  numeroGuiaOperadora: '30551200',
  nomeBeneficiario: 'Maria Aparecida dos Santos Albuquerque Figueiredo',
  numeroCarteira: '08650001240125000',
  dataSolicitacao: moment(-1),
  urlPaciente: '/paginas/telemedicina',
};

export const examples: Examples = {
  'produtos/saude-singular-teleconsulta/detalhe': { query: { numeroAgendamentoMv: '48211' } },
  'professional/teleconsulta/detalhe': { records: { consulta } },
};
