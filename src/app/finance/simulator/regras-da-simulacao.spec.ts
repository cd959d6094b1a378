import { filtrarPrestadores, juntarPlanos, temValoresEm } from './regras-da-simulacao';
import type { PlanosComCopart, PrestadorCopart } from './simulacao';

it.each([
  ['Diadema - SP', true],
  ['SANTO ANDRE - Sao Paulo', true],
  ['Campinas - São Paulo', false],
  ['Santo André - Paraíba', false],
  ['Localização aproximada', false],
])('has amounts in "%s": %s', (lugar, tem) => {
  expect(temValoresEm(lugar)).toBe(tem);
});

it('offers a card once, and first where it has a co-payment that still holds', () => {
  const cartoes = ['Ativo', 'Cancelado', 'Ativo'].map((status, indice) => ({
    numero: `${indice}`,
    produto: 'Plano',
    status,
  }));
  const beneficiario = ['1', '2'].map((numeroDoBeneficiario) => ({
    numeroDoBeneficiario,
    plano: [{ nomePlano: 'Flex' }],
  }));
  const comCopart = { results: [{ beneficiario }] } as PlanosComCopart;
  expect(juntarPlanos(cartoes, comCopart)).toMatchObject([
    { numeroCarteirinha: '2', planoNome: 'Flex', temCopart: true },
    { numeroCarteirinha: '0', temCopart: false },
    { numeroCarteirinha: '1', planoNome: 'Flex', status: 'Cancelado' },
  ]);
});

const prestadores = [
  { codPrestadorTS: 'a', distancia: '2.5', valorTotalEmProcedimentos: '100,10' },
  { codPrestadorTS: 'b', distancia: 20, valorTotalEmProcedimentos: '9,90' },
  { codPrestadorTS: 'c', distancia: '20,1', valorTotalEmProcedimentos: '20.5' },
] as PrestadorCopart[];

it('does not take a provider that lacks a procedure for the cheapest', () => {
  const parcial = {
    ...{ codPrestadorTS: 'd', valorTotalEmProcedimentos: '1,00' },
    ...{ qtdProcRetornados: 1, qtdProcRequisitados: 2 },
  } as PrestadorCopart;
  const ordenados = filtrarPrestadores([parcial, ...prestadores], { ordenacao: 1 });
  expect(ordenados.map((um) => um.codPrestadorTS).join('')).toBe('bcad');
});

it.each([
  [{ ordenacao: 1, distanciaMaxima: 0 }, 'bca'],
  [{ ordenacao: 2 }, 'abc'],
  [{ ordenacao: 3, prestadores: [] }, 'acb'],
  [{ ordenacao: 1, distanciaMaxima: 20 }, 'ba'],
  [{ distanciaMaxima: 20, prestadores: ['a', 'c'] }, 'a'],
])('filters providers by %o', (busca, codigos) => {
  expect(
    filtrarPrestadores(prestadores, busca)
      .map((um) => um.codPrestadorTS)
      .join(''),
  ).toBe(codigos);
});
