/*
 * Checks the lookup from a number back to its name, and that a number missing from the table gives
 * undefined.
 */
import { nomeDoValor } from './nome-do-valor';
import { TipoContaBancaria } from './tipo-conta-bancaria';
import { TipoFuncionalidade } from './tipo-funcionalidade';

it.each([
  [TipoContaBancaria, 1, 'Conta Corrente'],
  [TipoFuncionalidade, 51, 'PrescricaoEletronica'],
  [TipoFuncionalidade, 52, undefined],
])('finds the name of a value', (tabela, valor, nome) =>
  expect(nomeDoValor(tabela, valor)).toBe(nome),
);
