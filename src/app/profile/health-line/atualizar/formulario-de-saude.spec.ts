import { dayjs } from '#core/text/dayjs';
import type { DadosCadastraisDezeviZaude } from '../../../lines/health/dados-cadastrais-saude';
import { corpoDaRevisao } from '../../review/revisao-service';
import {
  corpoDeSaude,
  formularioDeSaude,
  mudouIdentidade,
  preencherSaude,
} from './formulario-de-saude';

const registro: DadosCadastraisDezeviZaude = {
  associado: '17',
  codigo: '9',
  cpf: '1234567890',
  nome: 'ANA LIMA',
  dataNascimento: '1980-03-05T00:00:00Z',
  sexo: 'f',
  tipo: 'T',
  grupoFamiliar: '1',
  nomeMae: 'RITA LIMA',
  estadoCivil: { codigo: 1, descricao: 'SOLTEIRA' },
  email: { codigo: '4', email: 'ana@exemplo.com' },
  telefones: [{ tipo: 'Celular', ddi: '55', ddd: '11', numero: '987654321' }],
  endereco: {
    cep: 1304001,
    logradouro: 'Rua A',
    numero: '1',
    bairro: { codigo: '2', nome: 'B' },
    cidade: { codigo: '3', nome: 'C' },
    uf: { sigla: 'SP' },
  },
};

function preenchido(mudanca: Partial<DadosCadastraisDezeviZaude> = {}) {
  const form = formularioDeSaude();
  preencherSaude(form, { ...registro, ...mudanca });
  return form;
}

it('sends an untouched record back as it came, with the zeros that its numbers had lost', () => {
  const form = preenchido();
  expect(form.valid).toBe(true);
  expect(corpoDeSaude(form, registro)).toMatchObject({
    nome: 'ANA LIMA',
    nomeMae: 'RITA LIMA',
    sexo: 'f',
    cpf: '01234567890',
    cep: '01304001',
    dataNascimento: registro.dataNascimento,
    numeroCelular: '11987654321',
    ddiResidencial: undefined,
    codigoCidade: '3',
    documentos: [],
  });
});

it('sends what was changed elsewhere meanwhile as it is now', () => {
  const form = preenchido();
  form.patchValue({ numeroCelular: '21912345678' });
  const atual = {
    ...registro,
    email: { codigo: '4', email: 'nova@exemplo.com' },
    endereco: { ...registro.endereco, logradouro: 'Rua Nova', numero: '70' },
  };
  expect(corpoDeSaude(form, registro, atual)).toMatchObject({
    numeroCelular: '21912345678',
    email: 'nova@exemplo.com',
    logradouro: 'Rua Nova',
    numero: '70',
  });
});

it('accepts what stands on record, and keeps what a gap leaves', () => {
  const irregular: DadosCadastraisDezeviZaude = {
    ...registro,
    cpf: '',
    nome: 'IRACEMA',
    nomeMae: null,
    estadoCivil: null,
    telefones: [{ tipo: 'Celular', ddi: '1', ddd: null, numero: '2125550100' }],
    endereco: { ...registro.endereco, numero: null },
  };
  const form = preenchido(irregular);
  const errados = Object.entries(form.controls).filter(([, { invalid }]) => invalid);
  expect(errados.map(([nome]) => nome)).toEqual(['endereco']);
  expect(form.controls.endereco.controls.numero.errors).toEqual({ required: true });
  expect(corpoDeSaude(form, irregular)).toMatchObject({
    cpf: '',
    nome: 'IRACEMA',
    nomeMae: null,
    numeroCelular: '2125550100',
    logradouro: 'Rua A',
    numero: null,
    cep: '01304001',
    codigoCidade: '3',
  });

  form.controls.nome.setValue('Ira');
  expect(form.controls.nome.errors).toEqual({ customValidator: 'Informe nome e sobrenome' });
});

it.each([
  [{ estado: 'sp', cidade: 'JUNDIAI', bairro: 'Água Funda' }, '3', '2'],
  [{ bairro: 'Centro' }, '3', null],
  [{ cidade: 'Santos' }, null, null],
  [{ estado: 'MG' }, null, null],
])('sends the codes of the old address only beside its names: %j', (mudanca, cidade, bairro) => {
  const antigo = {
    ...registro,
    endereco: {
      ...registro.endereco,
      cidade: { codigo: '3', nome: 'Jundiaí' },
      bairro: { codigo: '2', nome: 'AGUA FUNDA' },
    },
  };
  const form = preenchido(antigo);
  form.controls.endereco.patchValue(mudanca);
  expect(corpoDeSaude(form, antigo)).toMatchObject({
    ...mudanca,
    codigoCidade: cidade,
    codigoBairro: bairro,
  });
});

it('asks for a missing address, but for none of somebody without a kind', () => {
  expect(preenchido({ endereco: { ...registro.endereco, cep: '0' } }).valid).toBe(false);
  const semTipo = { tipo: '', endereco: null };
  expect(preenchido(semTipo).valid).toBe(true);
  expect(corpoDeSaude(preenchido(semTipo), { ...registro, ...semTipo })).not.toHaveProperty('cep');
});

it.each([
  [{ nome: 'ana lima', nomeMae: 'Outra Mãe' }, false],
  [{ nome: 'Ana Souza' }, true],
  [{ cpf: '529.982.247-25' }, true],
  [{ sexo: 'M' }, true],
  [{ dataNascimento: dayjs('1980-03-04') }, true],
])('knows whether %j needs a document', (mudanca, precisa) => {
  const form = preenchido();
  form.patchValue(mudanca);
  expect(mudouIdentidade(form, registro)).toBe(precisa);
});

it.each([
  [
    '1132567410',
    { numeroCelular: '11987654321', ddiResidencial: '55', numeroResidencial: '1132567410' },
  ],
  ['21912345678', { numeroCelular: '21912345678', numeroResidencial: '' }],
  ['+55 (21) 91234-5678', { numeroCelular: '21912345678', numeroResidencial: '' }],
  ['+47 9123 4567', { numeroCelular: '11987654321', numeroResidencial: '' }],
])('puts the reviewed phone %s in the place of its kind, if it is Brazilian', (phone, esperado) => {
  expect(corpoDaRevisao(registro, { phone }, [])).toMatchObject(esperado);
});
