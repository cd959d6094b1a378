/*
 * Checks how raw products become contracts, how contracts paid for others are grouped, which
 * contract is opened first and which ones an overdue record marks. Most of the tests read one
 * shared list, so a change to its data alters the numbers that they expect. The test that needs
 * overdue marks sets them on copies.
 */
import { comTitular } from '../../../lines/payments/contrato-dezeviz';
import { contratoInicial, contratosDeDependentes, estaEmAtraso, mapContratos } from './contratos';

/**
 * The three dental cards share contract 70 and become one entry. It takes number 2, because an
 * active card goes before the cancelled 8 that is listed first.
 */
const contratos = mapContratos({
  saude: [{ numero: '1', status: 'Suspenso' }],
  odonto: [
    { numero: '8', status: 'Cancelado', numeroContrato: '70' },
    { numero: '2', status: 'Ativo', numeroContrato: '70' },
    { numero: '3', status: 'Ativo', numeroContrato: '70' },
  ],
  vida: [{ numero: '4' }, {}],
  residencial: [
    { numero: '5', status: 'Cancelada' },
    { numero: '6', status: 'Pendente' },
  ],
});

// Sorting keeps the order of the lines among equals, hence 2, 4 and the policy without a number.
// "Suspenso" and "Pendente" are shown as they came, while "Cancelada" becomes "Inativa".
it('lists each contract once, the active ones first', () => {
  expect(contratos.map(({ numero, status }) => `${numero} ${status}`)).toEqual([
    '2 Ativo',
    '4 Ativa',
    ' Ativa',
    '1 Suspenso',
    '5 Inativa',
    '6 Pendente',
  ]);
});

// Contract c is left out of the paid ones because the member's own dental card 4 belongs to it.
it("lists what the member pays for others once, by whom it insures, and nothing of the member's own", () => {
  const cartao = (numero: string, nome: string, numeroContrato: string) => ({
    numero,
    produto: 'Essencial',
    status: 'Ativo',
    beneficiario: { nome, numeroContrato },
  });
  const titulares = [
    { cpfTitular: '1', carteira: [cartao('1', 'Luíza', 'a'), cartao('2', 'Caio', 'a')] },
    { cpfTitular: '2', carteira: [cartao('3', 'Zélia', 'b')] },
    { cpfTitular: '3', carteira: [cartao('4', 'Eu', 'c'), cartao('5', 'Filha', 'c')] },
  ];
  const pagos = contratosDeDependentes(titulares, {
    odonto: [{ numero: '4', numeroContrato: 'c' }],
  });
  expect(pagos).toMatchObject([
    { detalhe: 'Luíza, Caio', numeros: ['1', '2'], cpfTitular: '1' },
    { detalhe: 'Zélia', numeros: ['3'], cpfTitular: '2' },
  ]);
  const [meu, outro] = mapContratos({
    odonto: [
      { numero: '4', status: 'Ativo', numeroContrato: 'c' },
      { numero: '9', status: 'Ativo', numeroContrato: 'z' },
    ],
  }).map((um) => comTitular(um, titulares));
  // The member is a dependant on this contract, and pays for it.
  expect(meu).toMatchObject({ numero: '4', numeros: ['4', '5'], cpfTitular: '3' });
  expect(outro).not.toHaveProperty('cpfTitular');
});

// Card 3 opens contract 2, which includes it, even though another line is asked for. The unknown
// number 99 falls back to the first contract.
it.each([
  [undefined, undefined, '2'],
  [undefined, '11', '5'],
  [4, '11', '4'],
  ['3', '11', '2'],
  ['99', '9', '2'],
])('with the contract %s and the line %s it opens on %s', (numero, segmento, aberto) => {
  expect(contratoInicial(contratos, numero, segmento)?.numero).toBe(aberto);
});

it.each([
  [undefined, '6'],
  ['2', '2'],
])('opens on what is overdue, unless the contract %s is named', (numero, aberto) => {
  const marcados = contratos.map((um) => ({ ...um, temAtrasoFatura: um.numero === '6' }));
  expect(contratoInicial(marcados, numero)?.numero).toBe(aberto);
});

// Each line reads only its own fields: policy 5 is marked by `apolice`, but not by the same number
// in `carteira`.
it.each([
  [{ contrato: 4 }, ['4']],
  [{ carteira: '2', apolice: '5' }, ['2', '5']],
  [{ carteira: '3' }, ['2']],
  [{ carteira: '5' }, []],
  [null, []],
])('the overdue record %o marks %o', (atraso, numeros) => {
  expect(contratos.filter((um) => estaEmAtraso(um, atraso)).map(({ numero }) => numero)).toEqual(
    numeros,
  );
});
