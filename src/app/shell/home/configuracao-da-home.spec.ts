/*
 * Checks how settings from the back end change the defaults: the texts "true" and "false" become
 * booleans, other texts stay, and unknown keys are ignored.
 */
import { atualizarItensNovaHome, configuracaoInicial } from './configuracao-da-home';

it.each([
  ['nothing named changes nothing', {}, {}],
  [
    'a switch',
    { exibirCartoes: 'false', exibirVendas: 'true' },
    { exibirCartoes: false, exibirVendas: true },
  ],
  ['a text', { numeroContatoCorretor: '0800 1' }, { numeroContatoCorretor: '0800 1' }],
  ['an empty text, which hides', { exibirServicosSaude: '' }, { exibirServicosSaude: '' }],
  ['keys of others', { menuVantagens: 'true' }, {}],
])('reads %s', (_, valores, mudancas) => {
  // Each key becomes one `chave`/`valor` pair, the list shape that the function reads.
  const itens = Object.entries(valores).map(([chave, valor]) => ({ chave, valor }));
  expect(atualizarItensNovaHome(configuracaoInicial, itens)).toEqual({
    ...configuracaoInicial,
    ...mudancas,
  });
});
