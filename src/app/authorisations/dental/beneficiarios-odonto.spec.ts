import { dayjs } from '#core/text/dayjs';
import { formatarDia } from '#core/text/dia';
import { beneficiariosVisiveis } from './beneficiarios-odonto';

const anos = (idade: number) => dayjs().subtract(idade, 'year').format('YYYY-MM-DD');
const pessoa = (nome: string, dataNascimento: string, cpf?: string) => ({
  nome,
  numero: nome,
  dataNascimento,
  cpf,
});
const familia = {
  titular: { ...pessoa('Zélia', '1980-05-02T00:00:00'), tipo: 'TITULAR' },
  dependentes: [
    pessoa('Caio', anos(10), '222'),
    pessoa('Bia', anos(10), '111'),
    pessoa('Dora', anos(18)),
  ],
};

it.each([
  ['a holder herself and the minors', 'Zélia', '02/05/1980', '999', ['Zélia', 'Bia', 'Caio']],
  ['a twin only himself', 'Caio', formatarDia(anos(10)), '222', ['Caio']],
  ['a stranger nobody', 'Zélia', '01/01/1970', '999', []],
])('shows %s', (_, nome, dataNascimento, cpf, nomes) => {
  expect(
    beneficiariosVisiveis([familia], { cpf, nome, dataNascimento }).map(
      ({ pessoa }) => pessoa.nome,
    ),
  ).toEqual(nomes);
});
