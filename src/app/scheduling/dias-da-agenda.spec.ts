/*
 * Checks that days and times which can't be booked are left out.
 */
import { diasLivres, horariosDoDia } from './dias-da-agenda';

it('offers only times that came and are still to come', () => {
  // The clock stands at 10:00 on 7 March, so 09:30 has passed and 10:30 is the one time left. The
  // other days hold an empty time or no list.
  vi.useFakeTimers({ now: new Date('2026-03-07T10:00:00-03:00') });
  const horario = (horAtendimento: string) => ({ idHorario: 1, horAtendimento });
  const agenda = [
    { datAtendimento: '2026-03-05T00:00:00', listaHorarios: [horario('')] },
    { datAtendimento: '2026-03-06T00:00:00', listaHorarios: null },
    {
      datAtendimento: '2026-03-07T00:00:00',
      listaHorarios: ['', '2026-03-07T09:30:00', '2026-03-07T10:30:00'].map(horario),
    },
  ];
  expect(diasLivres(agenda)).toEqual(['2026-03-07']);
  expect(horariosDoDia(agenda, '2026-03-07')).toEqual([horario('2026-03-07T10:30:00')]);
});
