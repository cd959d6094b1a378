import { FormControl, FormGroup, type ValidatorFn, Validators } from '@angular/forms';

import { NormalizeUtils } from './normalize-utils';
import {
  password1CaracterEspecialValidator,
  password1MaiusculoValidator,
  passwordMinimo8Validator,
  senhaForteValidator,
} from './senha-validators';
import {
  camposIguaisValidator,
  cepValidator,
  cnpjValidator,
  cpfValidator,
  dataMinimaValidator,
  dataNascimentoValidator,
  dataValidator,
  emailValidator,
  minimoMarcadosValidator,
  nomeCompletoValidator,
  nomeSobrenomeValidator,
  telefoneComDddValidator,
  telefoneValidator,
  whitespaceValidator,
} from './validators';

const nome = (hasSurname: boolean, minimunNameSize: boolean, invalidCharacter: boolean) => ({
  hasSurname,
  minimunNameSize,
  invalidCharacter,
});

it.each<[ValidatorFn, string, object | null]>([
  [cpfValidator, '123.456.789-09', null],
  [cpfValidator, '111.111.111-11', { cpfInvalid: true }],
  [cnpjValidator, '11.222.333/0001-81', null],
  [cnpjValidator, '12.ABC.345/01DE-35', null],
  [cnpjValidator, '12.ABC.345/01DE-36', { cnpjInvalid: true }],
  [cnpjValidator, '11222333000181', { cnpjInvalid: true }],
  [cnpjValidator, '11.222.333/0001-82', { cnpjInvalid: true }],
  [cepValidator, '0100-1000', null],
  [cepValidator, '0100100', { cepInvalido: true }],
  [telefoneValidator, '(11) 98765-4321', null],
  [telefoneValidator, '0800 123 4567', null],
  [telefoneValidator, '190', null],
  [telefoneValidator, '(11) 18765-4321', { telefoneInvalido: true }],
  [emailValidator, 'ana@vestra.com.br', null],
  [emailValidator, 'ana@vestra', { emailInvalido: true }],
  [dataValidator, '29/02/2000', null],
  [dataValidator, '29/02/1900', { dataInvalida: true }],
  [dataValidator, '1/12/2020', { dataInvalida: true }],
  [dataValidator, '01/01/2999', null],
  [dataNascimentoValidator, '29/02/2024', null],
  [dataNascimentoValidator, '01/01/2999', { dataInvalida: true }],
  [dataNascimentoValidator, '01/01/1880', { dataInvalida: true }],
  [nomeSobrenomeValidator, 'Ana   Souza', null],
  [nomeSobrenomeValidator, 'Ana', { faltaNomeSobrenome: true }],
  [nomeSobrenomeValidator, 'Ana B', { palavraCurta: true }],
  [nomeSobrenomeValidator, 'Ana Costa e Silva', null],
  [nomeCompletoValidator, 'Luís D’Ávila', null],
  [telefoneComDddValidator, '(11) 3333-4444', null],
  [telefoneComDddValidator, '+351 912 345 678', null],
  [telefoneComDddValidator, '+5', { telefoneInvalido: true }],
  [telefoneComDddValidator, '(11) 98888-8888', null],
  [telefoneComDddValidator, '(11) 3222-2222', null],
  [telefoneComDddValidator, '(11) 99999-9999', { telefoneInvalido: true }],
  [telefoneComDddValidator, '(11) 9876-5432', { telefoneInvalido: true }],
  [telefoneComDddValidator, '(11) 6876-5432', { telefoneInvalido: true }],
  [telefoneComDddValidator, '98765-4321', { templateValidator: 'Informe também o DDD' }],
  [nomeCompletoValidator, 'Ana Souza B', null],
  [nomeCompletoValidator, 'Ana', nome(true, false, false)],
  [nomeCompletoValidator, 'Ana B Souza', nome(false, true, false)],
  [nomeCompletoValidator, 'Ana  Souza', null],
  [nomeCompletoValidator, 'Ana 3', nome(false, true, true)],
  [whitespaceValidator, '  ', { whitespace: true }],
  [senhaForteValidator(), 'Senha!12', null],
  [senhaForteValidator(), 'Senh!12', { passordInvalid: true }],
  [senhaForteValidator(), 'Senha+12', { passordInvalid: true }],
  [passwordMinimo8Validator(), '', { passwordMinimo8Validator: true }],
  [password1MaiusculoValidator(), 'senha', { password1MaiusculoValidator: true }],
  [password1CaracterEspecialValidator(), 'a\\', null],
  [dataMinimaValidator('2024-03-05'), '2024-03-05', null],
  [
    dataMinimaValidator('2024-03-05', 'Início'),
    '2024-03-04',
    { templateValidator: '{fieldLabel} deve ser maior que Início' },
  ],
  [
    dataMinimaValidator(null, 'Início'),
    '',
    { templateValidator: '{fieldLabel} é necessário informar o outro campo válido: Início' },
  ],
])('%# %o takes "%s": %j', (validator, valor, erro) =>
  expect(validator(new FormControl(valor))).toEqual(erro),
);

it('compares a date with another field, once that is filled in', () => {
  const fim = new FormControl('2024-03-05', dataMinimaValidator('inicio'));
  const form = new FormGroup({ inicio: new FormControl(''), fim });
  fim.updateValueAndValidity();
  expect(form.valid).toBe(true);

  form.controls.inicio.setValue('2024-03-06');
  fim.updateValueAndValidity();
  expect(fim.errors).toEqual({ templateValidator: '{fieldLabel} é menor que a esperada' });
});

it('puts on the second field that it differs from the first', () => {
  const form = new FormGroup(
    { senha: new FormControl('a'), confirmacao: new FormControl('', Validators.required) },
    camposIguaisValidator('senha', 'confirmacao', 'Senha não corresponde'),
  );
  expect(form.controls.confirmacao.errors).toEqual({ templateValidator: 'Senha não corresponde' });
  expect(form.valid).toBe(false);

  form.controls.confirmacao.setValue('a');
  expect(form.valid).toBe(true);
});

it('asks for enough marked boxes', () => {
  const lista = new FormControl([true, null, true]);
  expect(minimoMarcadosValidator(2)(lista)).toBeNull();
  expect(minimoMarcadosValidator(3)(lista)).toEqual({ required: true });
});

it('normalises names to compare them', () =>
  expect(NormalizeUtils.fullNormalize('  São  Paulo ')).toBe('SAOPAULO'));
