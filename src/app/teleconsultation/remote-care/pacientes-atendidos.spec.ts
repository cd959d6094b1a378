import { hoje, somarDias } from '#core/text/dia';
import { pacientesAtendidos } from './pacientes-atendidos';

const familia = [
  ['titular', 'TITULAR', 50, '1'],
  ['adulto', 'DEPENDENTE', 30, '1'],
  ['criança', 'DEPENDENTE', 10, '1'],
  // Who is insured by the first, and insures in turn.
  ['cônjuge', 'DEPENDENTE', 45, '1'],
  ['cônjuge', 'TITULAR', 45, '2'],
  ['filha', 'DEPENDENTE', 7, '2'],
].map(([nome, tipo, anos, codFamilia]) => ({
  segurado: {
    codigo: '',
    codFamilia: String(codFamilia),
    tipo: String(tipo),
    dataNascimento: somarDias(hoje(), -366 * Number(anos)),
    pessoa: { nome: '', cpf: String(nome) },
  },
}));

it.each([
  ['titular', ['titular', 'criança', 'cônjuge']],
  ['adulto', ['titular', 'adulto', 'cônjuge']],
  ['cônjuge', ['titular', 'cônjuge', 'cônjuge', 'filha']],
])('the %s may ask for %j', (membro, pacientes) => {
  expect(pacientesAtendidos(familia, membro).map(({ pessoa }) => pessoa.cpf)).toEqual(pacientes);
});
