import { preencherRegistrado } from '../shared/numero-entre';
import { criarFormularioMedidas } from './formulario-medidas';

describe('the form of body measures', () => {
  it.each([
    ['peso', '28', true],
    ['peso', '27,9', false],
    ['peso', '318.1', false],
    ['peso', 'abc', false],
    ['triglicerideos', '3587,085', true],
    ['triglicerideos', '1.072', true],
    ['triglicerideos', '4.072', false],
    ['percentualGordura', '0', true],
    ['percentualGordura', '3', false],
    ['percentualGordura', '5', true],
  ])('%s of %s is valid: %s', (nome, valor, valido) => {
    const form = criarFormularioMedidas();
    form.patchValue({ [nome]: valor });
    expect(form.valid).toBe(valido);
  });

  it('sets limits to what is typed, not to what stands on record', () => {
    const { glicose } = criarFormularioMedidas().controls;
    preencherRegistrado(glicose, '250');
    const validos = ['250', '260', '90'].map((valor) => {
      glicose.setValue(valor);
      return glicose.valid;
    });
    expect(validos).toEqual([true, false, true]);
  });
});
