/*
 * Checks which card a page begins with, whether a remembered card still counts, and which badge a
 * cooperative's plan gets. The first two tables share `familia` and compare card numbers, so each
 * expected value names one record.
 */
import { type Paciente, cartaoLembrado, pacienteInicial, situacaoParada } from './paciente';

const usuario = { cpf: '52998224725', nome: 'Ana' };
const um = (codigo: string, cpf: string, nomeSituacao = 'Ativo'): Paciente => ({
  codigo,
  nomeSituacao,
  pessoa: { cpf },
});

/**
 * The order matters: somebody else's active card, the member's ended one, then two active ones of
 * the member. Taking the first record, or the member's first, would give 1 or 2 instead of 3.
 */
const familia = [
  um('1', '11144477735'),
  um('2', usuario.cpf, 'Cancelado'),
  um('3', usuario.cpf),
  um('4', usuario.cpf),
];

it.each([
  ['the first card given that the list has', familia, [undefined, '9', '2', '4'], '2'],
  ["the member's own plan that holds", familia, [undefined], '3'],
  ["the member's own, though it has ended", familia.slice(0, 2), [], '2'],
  [
    'the plan that the member holds, before that of others',
    [
      { ...um('7', usuario.cpf), tipo: 'CÔNJUGE' },
      { ...um('8', usuario.cpf), tipo: 'TITULAR' },
    ],
    [],
    '8',
  ],
  ['somebody else on a plan that holds', [um('5', '1', 'Cancelado'), um('6', '1')], [], '6'],
  ['nobody', [], ['1'], undefined],
])('begins with %s', (_, pessoas, cartoes, codigo) => {
  expect(pacienteInicial(pessoas, usuario, ...cartoes)?.codigo).toBe(codigo);
});

// Card 2 is now cancelled. Remembered as active it gives way to 3, but remembered as cancelled, or
// by number alone, it stays.
it.each([
  ['that still holds', um('3', usuario.cpf), '3'],
  ['that has ended since', um('2', usuario.cpf), '3'],
  ['that had ended when it was chosen', um('2', usuario.cpf, 'Cancelado'), '2'],
  ['of which no more is known', { codigo: '2' }, '2'],
  ['that is gone', um('9', usuario.cpf), '3'],
  ['of somebody who is gone', um('9', '1'), undefined],
])('remembers a card %s', (_, lembrado, codigo) => {
  expect(cartaoLembrado(familia, lembrado)).toBe(codigo);
});

// A `situacao` text outranks `ativo`, and active records are skipped. In the second case "Ativo"
// is passed over and `ativo: false` yields "Inativo".
it.each([
  ['Suspenso', { ativo: true, situacao: 'SUSPENSO' }, { ativo: true }],
  ['Inativo', { situacao: 'Ativo' }, { ativo: false }],
  [undefined, { situacao: 'ativa' }, {}],
  [undefined, undefined, undefined],
])('says "%s" of a plan', (texto, pessoa, plano) => {
  expect(situacaoParada(pessoa, plano)?.text).toBe(texto);
});
