import { tabelaDeRentabilidade } from './tabela-de-rentabilidade';

it('keeps each yield under its own fund when another fund lacks the month', () => {
  const fundo = (nome: string, ...meses: [string, string][]) => ({
    nome,
    rentabilidades: { rentabilidade: meses.map(([data, percentual]) => ({ data, percentual })) },
  });
  const fundos = [fundo('A', ['fev', '12,3456']), fundo('B', ['jan', '0,5'], ['fev', '-1'])];
  expect(tabelaDeRentabilidade(fundos, true).linhas).toEqual([
    { titulo: 'fev', valores: ['12,35%', '-1,00%'] },
    { titulo: 'jan', valores: ['–', '0,50%'] },
  ]);
});
