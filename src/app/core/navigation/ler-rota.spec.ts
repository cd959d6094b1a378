import { lerRota, temDestino } from './ler-rota';

it.each([
  ["['/produtos', 'pagina?id=12&tipo=a-b']", ['/produtos', 'pagina'], { id: '12', tipo: 'a-b' }],
  ['["/orbel", "home"]', ['/orbel', 'home'], {}],
  [['/produtos', 'carteira', 7, undefined], ['/produtos', 'carteira', 7], {}],
  [['/zad-iziro/atividade', 3, 'a/b?c=d'], ['/zad-iziro/atividade', 3, 'a/b?c=d'], {}],
  ['produtos/odonto?titulo=Meu%20plano', '/produtos/odonto', { titulo: 'Meu plano' }],
  [' /orbel/home ', '/orbel/home', {}],
  ['["/produtos", "odonto", "?id=1"]', ['/produtos', 'odonto'], { id: '1' }],
  ["['/orbel', ", "/['/orbel',", {}],
  ["['/produtos', 'odonto/12?id=1']", ['/produtos', 'odonto', '12'], { id: '1' }],
  ["['/produtos', '', '/financeiro/']", ['/produtos', 'financeiro'], {}],
  ['/produtos//financeiro/?id=1', '/produtos/financeiro', { id: '1' }],
  [['/cartao', 'ab//c/'], ['/cartao', 'ab//c/'], {}],
])('reads %j', (texto, rota, queryParams) => {
  expect(lerRota(texto)).toEqual({ rota, queryParams });
});

it.each([
  ['/', false],
  ['', false],
  ['[]', false],
  [[], false],
  [null, false],
  ["['/orbel']", true],
  ['/orbel/home', true],
])('%j names a page: %s', (rota, tem) => {
  expect(temDestino(rota)).toBe(tem);
});
