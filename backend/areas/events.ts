import type { Area } from '../api.ts';
import { day } from '../dates.ts';
import { picture } from '../pictures.ts';

/** The professional area's events: two in this month. */
const events: Area = ({ get }) => {
  const month = day().slice(0, 8);
  const list = [
    {
      id: 1,
      titulo: 'Simpósio de Cardiologia',
      subtitulo: 'Insuficiência cardíaca na prática',
      descricao: '<p>Casos clínicos discutidos por cardiologistas da cooperativa e convidados.</p>',
      imagemDestaque: picture('consulta'),
      dataInicioEvento: `${month}12T19:00:00`,
      dataFimEvento: `${month}12T22:00:00`,
      endereco: 'Auditório da sede, Rua das Acácias, 100',
    },
    {
      id: 2,
      titulo: 'Encontro dos Cooperados',
      subtitulo: 'Confraternização com as famílias',
      descricao: '<p>Almoço, música e atividades para as crianças.</p>',
      imagemDestaque: picture('familia'),
      dataInicioEvento: `${month}24T11:00:00`,
      dataFimEvento: `${month}24T16:00:00`,
      endereco: 'Clube de Campo, Estrada do Lago, km 4',
    },
  ];

  get('Cms/Evento/eventos', ({ query }) => {
    const from = query.dataHoraInicial ? Date.parse(query.dataHoraInicial) : -Infinity;
    const to = query.dataHoraFinal ? Date.parse(query.dataHoraFinal) : Infinity;
    return list.filter(({ dataInicioEvento }) => {
      const start = Date.parse(`${dataInicioEvento}-03:00`);
      return start >= from && start <= to;
    });
  });
};
export default events;
