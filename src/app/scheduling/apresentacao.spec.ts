import type { Agendamento } from './agendamento';
import { acoesPossiveis, getTempoRestante, podeAcessarOLink } from './apresentacao';

const agora = new Date(2026, 2, 5, 10).getTime();

it.each([
  ['2026-03-07T10:30:00', '2d 30m'],
  ['2026-03-05T12:05:59', '2h 5m'],
  ['2026-03-05T10:00:40', '40s'],
  ['2026-03-05T09:00:00', '0s'],
])('counts down to %s', (inicio, texto) => {
  expect(getTempoRestante(inicio, agora)).toBe(texto);
});

it.each([
  ['2026-03-05T11:15:00', true],
  ['2026-03-05T11:15:01', false],
  ['2026-03-05T07:00:00', true],
  ['2026-02-05T10:00:00', false],
  ['2026-03-04T23:30:00', false],
])('at ten, or at eleven by a slow phone, there is a way in to %s: %s', (inicio, aberta) => {
  expect(podeAcessarOLink(inicio, agora)).toBe(aberta);
});

it.each(['America/Manaus', 'Europe/Lisbon'])('keeps the time of the clinic in %s', (fuso) => {
  vi.stubEnv('TZ', fuso);
  const cincoDepois = Date.parse('2026-03-06T02:35:00Z');
  expect(getTempoRestante('2026-03-05T23:40:00', cincoDepois)).toBe('5m');
  expect(podeAcessarOLink('2026-03-05T23:30:00', cincoDepois)).toBe(true);
  // After midnight a member whose call was cut off can join again.
  expect(podeAcessarOLink('2026-03-05T23:30:00', cincoDepois + 3_600_000)).toBe(true);
  vi.stubEnv('TZ', 'America/Sao_Paulo');
});

it.each([
  [2, '2099', 'Agendado', ['confirmar', 'reagendar', 'cancelar']],
  [95, '2099', 'Confirmado', ['reagendar', 'cancelar']],
  [105, '2099', 'Agendado', ['confirmar', 'cancelar']],
  [7, '2099', 'Agendado', ['confirmar']],
  [2, '2099', 'Cancelado', []],
  [2, '2001', 'Agendado', []],
])(
  'a booking of kind %i in %s that is %s allows %j',
  (codTipoAtendimento, ano, desStatus, acoes) => {
    const agendamento = {
      horAtendimento: `${ano}-01-01T10:00:00`,
      desStatus,
      tipoAtendimento: { codTipoAtendimento },
    };
    const possiveis = Object.entries(acoesPossiveis(agendamento as Agendamento));
    expect(possiveis.filter(([, pode]) => pode).map(([acao]) => acao)).toEqual(acoes);
  },
);
