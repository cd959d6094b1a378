/*
 * Checks how a route is read back after being wrapped in JSON, and how it is split into a path and
 * a query.
 */
import { lerRotaDaBiometria, separarRota } from './rota-da-biometria';

const lista = ['/produtos', 'saude-seguradora-autorizacoes', 'lista'];

// `[/produtos` starts like a list but isn't valid JSON, so it comes back as the plain path it is.
it.each<[unknown, unknown]>([
  [lista, lista],
  [JSON.stringify(lista), lista],
  [JSON.stringify(JSON.stringify(JSON.stringify(lista))), lista],
  ['"/produtos/previdencia"', '/produtos/previdencia'],
  ['/produtos/previdencia', '/produtos/previdencia'],
  ['[/produtos', '[/produtos'],
  ['', undefined],
  [undefined, undefined],
])('reads %j, however often it was wrapped', (rota, lida) => {
  expect(lerRotaDaBiometria(rota)).toEqual(lida);
});

// Joining `/produtos` and `/historico` gives a double slash, which must become one. Only the first
// "?" splits, so a later one stays in the query.
it.each([
  [undefined, '/orbel/home', ''],
  [lista, '/produtos/saude-seguradora-autorizacoes/lista', ''],
  ['/produtos/historico?exibirModal=true&a=?', '/produtos/historico', 'exibirModal=true&a=?'],
  [['/produtos/historico?exibirModal=true'], '/produtos/historico', 'exibirModal=true'],
  [['/produtos', '/historico?exibirModal=true'], '/produtos/historico', 'exibirModal=true'],
])('leads from %j to %s, and keeps its query apart', (rota, caminho, query) => {
  expect(separarRota(rota)).toEqual({ caminho, query });
});
