/*
 * Compares one fixed member with records as different lists might write them. Each row holds a
 * description, the record, and whether it is the member, and goes from a deciding CPF through
 * birth date with name down to the name alone.
 */
import { ehOMembro } from './eh-o-membro';

/**
 * The CPF begins with 0 on purpose: written as a number it has only ten digits, and must still
 * match.
 */
const usuario = { cpf: '01234567890', nome: 'José Dutra Pires', dataNascimento: '14/03/1985' };

it.each([
  [
    'the CPF as a number, under a name from before a marriage',
    { cpf: 1234567890, nome: 'J. Dutra' },
    true,
  ],
  ['a record that keeps the person apart', { pessoa: { cpf: '012.345.678-90' } }, true],
  ['a son of the same name and birth date, by his CPF', { ...usuario, cpf: '52998224725' }, false],
  [
    'no CPF, name and birth date written otherwise',
    { cpf: '0', nome: 'JOSE  DUTRA PIRES', dataNascimento: '1985-03-14T00:00:00' },
    true,
  ],
  [
    'no CPF, a name shortened on the card',
    { nome: 'JOSE D. PIRES', dataNascimento: '1985-03-14' },
    true,
  ],
  [
    'a twin without a CPF whose name begins alike',
    { nome: 'Josefa Dutra Pires', dataNascimento: '1985-03-14' },
    false,
  ],
  ['a twin without a CPF', { nome: 'Ana Dutra Pires', dataNascimento: '1985-03-14' }, false],
  [
    'a father of the same name without a CPF',
    { pessoa: { nome: usuario.nome }, dataNascimento: '1950-01-02' },
    false,
  ],
  ['the whole name alone', { nome: 'JOSE DUTRA PIRES' }, true],
  ['a part of the name alone', { nome: 'José Pires' }, false],
])('%s', (_, registro, esperado) => {
  expect(ehOMembro(registro, usuario)).toBe(esperado);
  // With nobody logged in, even a record that matches above is nobody's.
  expect(ehOMembro(registro, undefined)).toBe(false);
});
