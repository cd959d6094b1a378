import { criarFormularioDePagamento } from './formulario-de-pagamento';

beforeEach(() => vi.useFakeTimers({ now: new Date(2024, 2, 31) }));
afterEach(() => vi.useRealTimers());

it.each([
  ['numeroCartao', '5555 5555 5555 4444', true],
  ['numeroCartao', '3782 8224 6310 005', true],
  ['numeroCartao', '5555 5555 5555 4445', false],
  ['numeroCartao', '0000', false],
  ['validade', '03/2024', true],
  ['validade', '02/2024', false],
  ['validade', '13/2030', false],
  ['validade', '03/24', true],
  ['validade', '02/24', false],
  ['validade', '3/30', false],
] as const)("a card's %s %s is valid: %s", (campo, valor, valido) => {
  const controle = criarFormularioDePagamento().controls.credito.controls[campo];
  controle.setValue(valor);
  expect(controle.valid).toBe(valido);
});
