/*
 * Checks whose CPF, birth date and mother's name end up in the record. Each row gives the selected
 * person, the registered family and the three expected values. The date writer returns the day
 * unchanged, so the results depend on the choice of person and not on a date format.
 */
import type { Beneficiario } from '#core/models/beneficiario';
import { fichaDoPaciente } from './ficha-do-paciente';

describe('the record of a patient', () => {
  const titular = { cpf: '529.982.247-25', dataNascimento: '1980-03-05', nomeMae: 'Rosa' };
  const filha = { cpf: '16074825335', dataNascimento: '2012-07-09', nomeMae: 'Clara' };

  it.each([
    ['of the selected person', filha, [titular, filha], ['16074825335', '2012-07-09', 'Clara']],
    ['without the others', filha, [titular], ['16074825335', '2012-07-09', undefined]],
    ['without a CPF', { ...filha, cpf: '' }, [titular], ['', '2012-07-09', undefined]],
    ['of the only one', {}, [filha], ['16074825335', '2012-07-09', 'Clara']],
  ])('holds the data %s', (_, selecionado, beneficiarios, esperado) => {
    const ficha = fichaDoPaciente(
      selecionado as Beneficiario,
      { familias: [{ beneficiarios }] },
      undefined,
      (dia) => dia,
    );

    expect([ficha.cPF, ficha.dtNascimento, ficha.noMae]).toEqual(esperado);
  });
});
