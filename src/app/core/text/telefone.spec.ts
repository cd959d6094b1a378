import { digitosTelefone, formatarTelefone, semCodigoDoPais, telefoneParaEnviar } from './telefone';

it.each([
  ['+55 (11) 98765-4321', '11987654321'],
  ['0055 11 3333-4444', '1133334444'],
  ['011 98765-4321', '11987654321'],
  ['0 15 11 98765-4321', '11987654321'],
  ['(55) 98765-4321', '55987654321'],
  ['0800 123 4567', '08001234567'],
  ['+55 11 98', '551198'],
])('takes the number in %s', (texto, numero) => expect(digitosTelefone(texto)).toBe(numero));

it.each([
  ['11987654321', '(11) 98765-4321'],
  ['+551133334444', '(11) 3333-4444'],
  ['987654321', '98765-4321'],
  ['33334444', '3333-4444'],
  ['03001234567', '0300 123 4567'],
  ['190', '190'],
  ['+4791234567', '+4791234567'],
])('shows %s as %s', (valor, texto) => expect(formatarTelefone(valor)).toBe(texto));

it.each([
  ['+55 (11) 98765-4321', '11987654321'],
  ['+47 9123 4567', '+4791234567'],
])('sends %s as %s', (valor, numero) => expect(telefoneParaEnviar(valor)).toBe(numero));

it.each([
  ['+1 555 123 4567', '+1', '555 123 4567'],
  ['00351 21 123 4567', '+351', '21 123 4567'],
  ['1555 1234', '+1', '1555 1234'],
  ['+44 20 7946 0000', '+1', '+44 20 7946 0000'],
  ['+1 555', '', '+1 555'],
])('leaves of %s, in the country %s, %s', (numero, ddi, semCodigo) =>
  expect(semCodigoDoPais(numero, ddi)).toBe(semCodigo),
);
