import { moment } from '../../backend/dates.ts';
import { members } from '../../backend/members.ts';
import { firstBookings, slot } from '../../backend/scheduling/insurer-bookings.ts';
import { placeOf, staff } from '../../backend/scheduling/insurer-staff.ts';
import type { Examples } from '../walk/example.ts';

const base = 'produtos/saude-seguradora-agendamentos';
const [card] = members('dezeviz')[0].contracts[0].cards;
const agendamento = { ...firstBookings(card)[1], nomeTipoAtendimento: 'Consulta presencial' };
const [doctor] = staff;
const criteriosPesquisa = doctor.specialties[0];

export const examples: Examples = {
  [`${base}/detalhes`]: { records: { agendamento } },
  [`${base}/confirmar-presenca`]: { records: { agendamento } },
  [`${base}/agenda`]: { records: { agendamento, busca: null } },
  [`${base}/resultado`]: {
    records: {
      para: 'Marina Souza',
      busca: {
        carteira: card.numero,
        codigoEspecialidade: 3201,
        descricaoEspecialidade: 'Clínica Médica',
        sexoProfissional: '',
        formaAtendimento: 0,
        latitude: -23.55,
        longitude: -46.65,
      },
    },
  },
  [`${base}/confirmar`]: {
    records: {
      agendamentoASerCancelado: null,
      marcacao: {
        carteira: card.numero,
        horario: slot(doctor, moment(3), 2),
        agenda: { profissional: doctor.profissional, local: placeOf(doctor), criteriosPesquisa },
      },
    },
  },
};
