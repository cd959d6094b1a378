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

it.each([
  ['the minors to a widow', null, 'Dora', ['Bia', 'Caio', 'Dora']],
  [
    'them also where the holder still stands in the list',
    { ...familia.titular, situacao: 'Cancelado' },
    'Dora',
    ['Bia', 'Caio', 'Dora'],
  ],
  ['a minor only himself', null, 'Caio', ['Caio']],
])('shows %s once the holder has died', (_, titular, nome, nomes) => {
  const { cpf, dataNascimento } = familia.dependentes.find((um) => um.nome === nome)!;
  const vistos = beneficiariosVisiveis([{ ...familia, titular }], {
    cpf: cpf ?? '999',
    nome,
    dataNascimento,
  });
  expect(vistos.map(({ pessoa }) => pessoa.nome)).toEqual(nomes);
});
