import type { BeneficiarioOdonto } from '../dental/familia-odonto';
import { cartaoDoPlano, cartoesDoMembro } from './familia';

const viuva = { cpf: '92941725113', nome: 'Lourdes Vidal', dataNascimento: '1951-03-29' };
const cartao = (numero: string, cpf: string, situacao = 'Ativo'): BeneficiarioOdonto => ({
  numero,
  nome: '',
  cpf,
  situacao,
});
const titular = cartao('1', '75208367033');
const falecido = cartao('1', '75208367033', 'Cancelado');
const neto = cartao('2', '75139507684');
const dela = cartao('3', '929.417.251-13');

it.each([
  ['the holder, whoever else is on it', { titular, dependentes: [neto, dela] }, '1'],
  ['the member once the holder has died', { titular: falecido, dependentes: [neto, dela] }, '3'],
  ['the member where no holder is named', { titular: null, dependentes: [neto, dela] }, '3'],
  ['whoever is left where the member is not on it', { dependentes: [neto] }, '2'],
  [
    'the holder of a plan that has ended',
    { titular: falecido, dependentes: [cartao('3', viuva.cpf, 'Cancelado')] },
    '1',
  ],
  ['nobody without a card', { titular: null, dependentes: null }, undefined],
])("a family's plan goes by %s", (_, familia, numero) => {
  expect(cartaoDoPlano(familia, viuva)?.numero).toBe(numero);
});

it.each([
  ["as dependant, not the holder's", [{ titular, dependentes: [neto, dela] }], ['3']],
  [
    'that hold, of several contracts',
    [{ titular: cartao('8', viuva.cpf, 'Cancelado') }, { titular, dependentes: [dela] }],
    ['3'],
  ],
  ['that have ended, with no other', [{ titular: cartao('8', viuva.cpf, 'Cancelado') }], ['8']],
  [
    'without a CPF, by name and birth date',
    [
      {
        titular,
        dependentes: [{ ...cartao('4', '0'), nome: 'LOURDES VIDAL', dataNascimento: '29/03/1951' }],
      },
    ],
    ['4'],
  ],
  ['of nobody else', [{ titular, dependentes: [neto] }], []],
])('finds the cards of the member %s', (_, familias, numeros) => {
  expect(cartoesDoMembro(familias, viuva).map(({ numero }) => numero)).toEqual(numeros);
});
