import { campoDeDias, campoDeRenda } from './campos';

describe('the fields of a notice', () => {
  it.each([
    ['0,00', false],
    ['0,01', true],
    ['999.999,00', true],
    ['999.999,01', false],
  ])('takes an income of %s: %s', (texto, valido) => {
    const campo = campoDeRenda();
    campo.setValue(texto);

    expect(campo.valid).toBe(valido);
  });

  it.each([
    ['0', false],
    ['1', true],
    ['365', true],
    ['366', false],
  ])('takes a leave of %s days: %s', (texto, valido) => {
    const campo = campoDeDias();
    campo.setValue(texto);

    expect(campo.valid).toBe(valido);
  });
});
