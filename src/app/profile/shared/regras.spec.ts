import { FormGroup } from '@angular/forms';

import { campo, exigirDoQueMudar, obrigatorio, regraDeCns, regraDeTelefone } from './regras';
import { lerTelefoneDaConta } from './telefone-da-conta';

it.each([
  ['a provisional number', '898001160660001', true],
  ['a provisional one with a wrong digit', '898001160660002', false],
  ['a definitive one', '123456789010000', true],
  ['a definitive one whose check digit would be 10', '100000000060018', true],
  ['a definitive one with a wrong digit', '123456789010001', false],
  ['too few digits', '89800116066', false],
])('checks the health card number: %s', (_, cns, valido) => {
  expect(campo(cns, regraDeCns).valid).toBe(valido);
});

it.each([
  ['+55', '(11) 98765-4321', true],
  ['+55', '(11) 3256-7410', true],
  ['+55', '(11) 99999-9999', false],
  ['+55', '(11) 8765-432', false],
  ['+55', '(11) 88765-4321', false],
  ['+1', '2025550143', true],
  ['+1', '2022222222', false],
])('checks the phone %s %s', (ddi, numero, valido) => {
  const form = new FormGroup({ ddi: campo(ddi), numero: campo('', regraDeTelefone('ddi')) });
  form.controls.numero.setValue(numero);
  expect(form.valid).toBe(valido);
});

it('accepts a phone that stands on record, and checks what takes its place', () => {
  const telefone = exigirDoQueMudar([obrigatorio('1187654321')], regraDeTelefone());
  const valido = (numero: string) => {
    telefone.setValue(numero);
    return telefone.valid;
  };
  expect(['1187654321', '1187654322', '', '11987654321'].map(valido)).toEqual([
    true,
    false,
    false,
    true,
  ]);
});

it.each([
  ['+55 11 987654321', '+55', '11987654321'],
  ['55987654321', '+55', '55987654321'],
  ['+12025550143', '+1', '2025550143'],
  ['+99912345678', '', ''],
])("takes the account's phone %s apart", (telefone, ddi, numero) => {
  expect(lerTelefoneDaConta(telefone, ['351', '1'])).toEqual({ ddi, numero });
});
