import { lerRota } from './ler-rota';

it.each([
  ["['/produtos', 'pagina?id=12&tipo=a-b']", ['/produtos', 'pagina'], { id: '12', tipo: 'a-b' }],
  ['["/orbel", "home"]', ['/orbel', 'home'], {}],
  [['/produtos', 'carteira', 7, undefined], ['/produtos', 'carteira', 7], {}],
  [['/zad-iziro/atividade', 3, 'a/b?c=d'], ['/zad-iziro/atividade', 3, 'a/b?c=d'], {}],
  ['produtos/odonto?titulo=Meu%20plano', '/produtos/odonto', { titulo: 'Meu plano' }],
  [' /orbel/home ', '/orbel/home', {}],
  ['["/produtos", "odonto", "?id=1"]', ['/produtos', 'odonto'], { id: '1' }],
  ["['/orbel', ", "/['/orbel',", {}],
])('reads %j', (texto, rota, queryParams) => {
  expect(lerRota(texto)).toEqual({ rota, queryParams });
});
