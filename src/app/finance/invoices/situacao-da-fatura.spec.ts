import type { ParcelaFatura } from '../../lines/payments/faturas';
import {
  SEM_FILTRO,
  comSituacao,
  filtrarFaturas,
  permiteEmitirSegundaVia,
  seloDaFatura,
} from './situacao-da-fatura';

const fatura = (vencimento: string, resto: Partial<ParcelaFatura> = {}): ParcelaFatura => ({
  fatura: vencimento,
  vencimento,
  total: 10,
  status: 'PENDENTE',
  cobranca: 'Boleto bancário',
  permiteSegundaVia: 'true',
  ...resto,
});

beforeEach(() => vi.useFakeTimers({ now: new Date(2024, 2, 19, 23, 30) }));
afterEach(() => vi.useRealTimers());

it.each([
  ['2024-03-01', 'PAGO', 'Pago'],
  ['2024-03-20', 'PENDENTE', 'A vencer'],
  ['2024-03-19T00:00:00', 'PENDENTE', 'Vence hoje'],
  ['2024-03-18', 'PENDENTE', 'Em atraso'],
  ['2024-03-18', 'Cancelada', 'Cancelada'],
  ['2024-04-18', 'CANCELADO', 'Cancelada'],
  ['', 'PENDENTE', 'Pendente'],
  ['2024-03-18', 'Em aberto', 'Em atraso'],
  ['2024-03-18', undefined, 'Em atraso'],
  ['2024-03-18', 'EM PROCESSAMENTO', 'Em processamento'],
  ['2024-03-20', 'LIQUIDADO', 'Liquidado'],
])('an invoice due on %s with the status %s is "%s"', (dia, status, situacao) => {
  expect(seloDaFatura(fatura(dia, { status }))).toMatchObject({ text: situacao });
});

it.each([
  [[{ valor: 'pendente', nome: 'Em aberto', corBorda: '#123456' }], [['Em aberto', '#123456']]],
  [
    [{ valor: 'PENDENTE' }, { valor: 'PAGO' }],
    [['A vencer'], ['Pago']],
  ],
  [
    [{ valor: 'PAGO' }, { valor: 'ABERTA' }],
    [['A vencer'], ['Pago']],
  ],
  [[], [['A vencer'], ['Pago']]],
])('shows invoices in the states %j as %j', (situacoes, esperadas) => {
  const faturas = [fatura('2024-03-20'), fatura('2024-03-01', { status: 'PAGO' })];
  const mostradas = comSituacao(faturas, situacoes);
  expect(mostradas.map(({ selo, corBorda }) => [selo.text, corBorda].filter(Boolean))).toEqual(
    esperadas,
  );
});

it.each([
  [{ aVencer: false, pago: false, meses: 1 }, ['2023-01-05', '2024-02-02', '2024-03-10']],
  [{ emAtraso: false, meses: 1 }, ['2024-02-10', '2024-03-10', '2024-03-19']],
])('with %o keeps the invoices of %o: what is overdue whatever its age', (mudado, dias) => {
  const faturas = [
    fatura('2023-01-05'),
    fatura('2024-02-01', { status: 'Pago' }),
    fatura('2024-02-02'),
    fatura('2024-02-10', { status: 'Pago' }),
    fatura('2024-03-10', { status: 'Cancelado' }),
    fatura('2024-03-19'),
  ];
  const mostradas = filtrarFaturas(faturas, { ...SEM_FILTRO, ...mudado });
  expect(mostradas.map(({ vencimento }) => vencimento)).toEqual(dias);
});

it.each([
  ['seguro-saude', 'Ativo', {}, true],
  ['seguro-saude', 'Ativo', { permiteSegundaVia: 'false' }, false],
  ['seguro-saude', 'Ativo', { cobranca: 'Débito em conta' }, false],
  ['previdencia', 'Ativa', { cobranca: 'Débito em conta' }, true],
  ['odonto', 'Inativo', {}, false],
])('second copy in %s (%s) with %o and a debt: %s', (option, status, resto, permite) => {
  const proxima = fatura('2024-04-10', resto);
  expect(
    permiteEmitirSegundaVia(proxima, { option, status }, [fatura('2024-03-10'), proxima]),
  ).toBe(permite);
});
