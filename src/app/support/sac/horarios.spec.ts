import type { HorarioAtendimento } from '../atendimento';
import { linhasDosHorarios } from './atendimento-tooltip/linhas-dos-horarios';
import { obterMensagemHorarios } from './horarios';

const DIAS = ['Domingo', 'Segunda', 'Terça', 'Quarta', 'Quinta', 'Sexta', 'Sábado', 'Feriado'];

/**
 * The opening hours of a week. Each argument is a day's closing hour, from Sunday to the holidays. 0: closed,
 * 24: open all day.
 */
function semana(...fins: number[]): HorarioAtendimento[] {
  return fins.flatMap((fim, dia) =>
    fim
      ? [{ nome: DIAS[dia], horaInicio: '08:00', horaFim: `${fim}:00`, diaTodo: fim === 24 }]
      : [],
  );
}

it.each([
  [[], []],
  [[0, 0, 0, 0, 0, 0, 0, 24], ['Feriados.: Aberto']],
  [[24, 24, 24, 24, 24, 24, 24, 24], ['Seg. à Dom. e Feriados: Aberto']],
  [
    [12, 18, 18, 18, 18, 18, 12, 12],
    ['Seg. à Sex.: 08:00 - 18:00', 'Sáb., Domingo. e Feriados: 08:00 - 12:00'],
  ],
  [
    [12, 0, 0, 0, 0, 0, 12, 14],
    ['Sáb. e Domingo.: 08:00 - 12:00', 'Feriados.: 08:00 - 14:00'],
  ],
  [
    [0, 18, 17, 18],
    ['Seg.: 08:00 - 18:00', 'Ter.: 08:00 - 17:00', 'Qua.: 08:00 - 18:00'],
  ],
])('tells the hours %j in few lines', (fins, linhas) => {
  expect(obterMensagemHorarios(semana(...fins)).map((linha) => linha.join(': '))).toEqual(linhas);
});

it('calls a day without hours closed, and leaves out hours without a day', () => {
  const semDia = { horaInicio: '08:00', horaFim: '18:00' } as HorarioAtendimento;
  expect(obterMensagemHorarios([semDia, { nome: 'Domingo' }])).toEqual([['Dom.', 'Fechado']]);
});

it.each([
  [
    [12, 18, 18, 18, 18, 18, 12, 12],
    ['Seg.-sex.: 08:00-18:00', 'Dom., Sáb., Feriados : 08:00-12:00'],
  ],
  [
    [12, 18, 18, 18, 18, 18, 12, 14],
    ['Seg.-sex.: 08:00-18:00', 'Dom., Sáb., : 08:00-12:00', 'Feriados: 08:00-14:00'],
  ],
  [
    [0, 18, 18, 18],
    ['Seg.: 08:00-18:00', 'Ter.: 08:00-18:00', 'Qua.: 08:00-18:00'],
  ],
])('tells the hours %j in a popover', (fins, linhas) => {
  expect(linhasDosHorarios(semana(...fins))).toEqual(linhas);
});
