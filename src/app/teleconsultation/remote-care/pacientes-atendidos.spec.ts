import { hoje, somarDias } from '#core/text/dia';
import { pacientesAtendidos } from './pacientes-atendidos';

const familia = [
  ['titular', 'TITULAR', 50],
  ['adulto', 'DEPENDENTE', 30],
  ['criança', 'DEPENDENTE', 10],
].map(([nome, tipo, anos]) => ({
  segurado: {
    codigo: '',
    tipo: String(tipo),
    dataNascimento: somarDias(hoje(), -366 * Number(anos)),
    pessoa: { nome: '', cpf: String(nome) },
  },
}));

it.each([
  ['titular', ['titular', 'criança']],
  ['adulto', ['titular', 'adulto']],
])('the %s may ask for %j', (membro, pacientes) => {
  expect(pacientesAtendidos(familia, membro).map(({ pessoa }) => pessoa.cpf)).toEqual(pacientes);
});
