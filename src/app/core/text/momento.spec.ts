import { diaComFuso, lerData, lerDataNaClinica } from './dayjs';
import { lerDia } from './dia';
import { lerMomento, lerMomentoDaClinica, lerMomentoParaAgenda } from './momento';
import { relogioDaClinica } from './relogio-da-clinica';

afterEach(() => vi.stubEnv('TZ', 'America/Sao_Paulo'));

const fusos = ['America/Sao_Paulo', 'America/Recife', 'America/Manaus', 'Europe/Lisbon'];

describe.each(fusos)('in %s', (fuso) => {
  beforeEach(() => vi.stubEnv('TZ', fuso));

  it.each([
    '2027-01-01',
    '20270101',
    '01/01/2027 00:00:00',
    '2027-01-01T00:00:00Z',
    '2027-01-01T00:00:00.000+00:00',
    '2027-01-01T00:00:00-0300',
    '2027-01-01T03:00:00Z',
  ])('%s is the first of January', (texto) => {
    expect(lerDia(texto)).toBe('2027-01-01');
    expect(lerMomento(texto)).toEqual(new Date(2027, 0, 1));
    expect(lerMomentoParaAgenda(texto)).toEqual(new Date(2027, 0, 1));
  });

  it('sends a chosen day as that day of the clinic', () => {
    const enviado = diaComFuso(lerData('01/01/2027', 'DD/MM/YYYY')) ?? '';
    expect(relogioDaClinica(new Date(enviado))).toBe('2027-01-01 00:00:00');
  });

  it.each([
    ['2027-01-01T01:30:00Z', '2026-12-31 22:30:00'],
    ['2026-12-31T22:30:00-03:00', '2026-12-31 22:30:00'],
    ['2026-12-31 22:30', '2026-12-31 22:30:00'],
    ['31/12/2026 9:30', '2026-12-31 09:30:00'],
    ['2018-12-31T23:30:00', '2018-12-31 23:30:00'],
    ['2018-12-31T02:30:00Z', '2018-12-31 00:30:00'],
  ])('%s happens when the clinic shows %s', (texto, relogio) => {
    expect(relogioDaClinica(lerMomentoDaClinica(texto))).toBe(relogio);
    expect(relogioDaClinica(lerMomentoParaAgenda(texto))).toBe(relogio);
    expect(lerDataNaClinica(texto).format('YYYY-MM-DD HH:mm:ss')).toBe(relogio);
    expect(lerDia(texto)).toBe(relogio.slice(0, 10));
  });
});

it.each(['31/02/2024 14:05', '0001-01-01T00:00:00', 'amanhã', '14:05', null])(
  '%j is no moment',
  (texto) => {
    expect(lerMomento(texto)).toEqual(new Date(NaN));
    expect(lerMomentoDaClinica(texto)).toEqual(new Date(NaN));
  },
);
