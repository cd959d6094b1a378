import { type Paciente, pacienteInicial } from './paciente';

const usuario = { cpf: '52998224725', nome: 'Ana' };
const um = (codigo: string, cpf: string, nomeSituacao = 'Ativo'): Paciente => ({
  codigo,
  nomeSituacao,
  pessoa: { cpf },
});

const familia = [
  um('1', '11144477735'),
  um('2', usuario.cpf, 'Cancelado'),
  um('3', usuario.cpf),
  um('4', usuario.cpf),
];

it.each([
  ['the first card given that the list has', familia, [undefined, '9', '2', '4'], '2'],
  ["the member's own plan that holds", familia, [undefined], '3'],
  ["the member's own, though it has ended", familia.slice(0, 2), [], '2'],
  ['somebody else on a plan that holds', [um('5', '1', 'Cancelado'), um('6', '1')], [], '6'],
  ['nobody', [], ['1'], undefined],
])('begins with %s', (_, pessoas, cartoes, codigo) => {
  expect(pacienteInicial(pessoas, usuario, ...cartoes)?.codigo).toBe(codigo);
});
