/*
 * Checks who may manage a family's permissions, right at the edge of the 18th birthday, with the
 * clock held so that the birth dates never age.
 */
import { verificarGerenciarPermissao } from './permissoes-do-plano';

// Months count from zero, so this is 10 June 2026: somebody born on 2008-06-10 is 18, and on
// 2008-06-11 still 17.
beforeEach(() => void vi.setSystemTime(new Date(2026, 5, 10, 9)));
afterEach(() => void vi.useRealTimers());

it.each([
  ['a holder whose dependant turns 18 today', '1', '2008-06-10', true],
  ['a holder whose dependant turns 18 tomorrow', '1', '2008-06-11', false],
  ['a grown dependant', '2', '2008-06-10', true],
  ['a dependant of 17', '2', '2008-06-11', false],
  ['somebody of another family', '9', '1990-01-01', false],
])('permissions for %s', (_, codigo, dataNascimento, pode) => {
  const familia = {
    titular: { numero: '1', nome: 'Ana', numeroContrato: '44' },
    dependentes: [{ numero: '2', nome: 'Bia', dataNascimento }],
  };
  // The mixed case of 'Titular' also checks that the holder is recognised whatever the capitals.
  const tipo = codigo === '2' ? 'FILHA' : 'Titular';
  const segurado = {
    codigo,
    tipo,
    dataNascimento,
    codFamilia: '7',
    pessoa: { cpf: '5', nome: '' },
  };
  expect(verificarGerenciarPermissao(familia, [{ segurado }], { cpf: '5' })).toEqual(
    pode ? { contrato: '44', codigoFamilia: '7' } : undefined,
  );
});
