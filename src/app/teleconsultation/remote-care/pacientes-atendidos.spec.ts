import { hoje, somarDias } from '#core/text/dia';
import { pacientesAtendidos } from './pacientes-atendidos';

const cpfs: Record<string, string> = { titular: '1', adulto: '2', cônjuge: '3' };
const familia = [
  // The ended card from the member's former employer.
  ['titular', 'TITULAR', 50, '0', 'Cancelado'],
  ['titular', 'TITULAR', 50, '1'],
  ['adulto', 'DEPENDENTE', 30, '1'],
  ['criança', 'DEPENDENTE', 10, '1'],
  // The spouse is insured on the member's plan, and also holds a plan of their own.
  ['cônjuge', 'DEPENDENTE', 45, '1'],
  ['cônjuge', 'TITULAR', 45, '2'],
  ['filha', 'DEPENDENTE', 7, '2'],
  ['avô falecido', 'TITULAR', 80, '3', 'Cancelado'],
].map(([nome, tipo, anos, codFamilia, nomeSituacao]) => ({
  segurado: {
    codigo: '',
    codFamilia: String(codFamilia),
    tipo: String(tipo),
    nomeSituacao: String(nomeSituacao ?? 'Ativo'),
    dataNascimento: somarDias(hoje(), -366 * Number(anos)),
    pessoa: { nome: String(nome), cpf: cpfs[String(nome)] ?? '' },
  },
}));

it.each([
  ['titular', ['titular', 'criança', 'cônjuge', 'filha']],
  ['adulto', ['titular', 'adulto', 'criança', 'cônjuge', 'filha']],
  ['cônjuge', ['titular', 'criança', 'cônjuge', 'cônjuge', 'filha']],
])('the %s may ask for %j', (membro, pacientes) => {
  const atendidos = pacientesAtendidos(familia, { cpf: cpfs[membro] });
  expect(atendidos.map(({ pessoa }) => pessoa.nome)).toEqual(pacientes);
});
