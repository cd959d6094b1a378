/*
 * Checks the pure functions that turn a course's data into prices, a cart entry and a sign-up
 * address. A table covers `precos`, with each row giving a name, the fields that differ and the
 * texts expected in order. Two more tests cover the cart and the form.
 */
import { codigosFaculdade } from '#core/config/caminhos';
import type { Curso } from './curso';
import { formularioDeInscricao, precoNaLoja, precos } from './oferta-do-curso';

/**
 * Fills in the required fields, so each case names only what matters to it.
 */
const curso = (dados: Partial<Curso>): Curso => ({ id: 1, name: 'Gestão', ...dados });
const ambos = { investment_flag: codigosFaculdade.exibicaoPreco.PrecoVestraEGeral };
/**
 * Lacks `webaula_college_class_id`, so it can't go into the cart until a test adds one. The two
 * prices differ to show which one was used.
 */
const daLoja = {
  prices: [{ id: 7, price: 0 }],
  investment_flag: 1,
  price: 90,
};

it.each<[string, Partial<Curso>, string[]]>([
  ['no price at all', { investment_flag: 0, price: 90 }, []],
  [
    'one price, in instalments',
    { investment_flag: 9, price: 90, installments: 3, price_in_installment: 30 },
    ['R$ 90,00 ou 3x de R$ 30,00'],
  ],
  [
    'no instalments without their price',
    { investment_flag: 1, price: 0, installments: 3 },
    ['GRATUITO'],
  ],
  [
    'a missing price as free to staff only',
    { ...ambos, price: null, price_vestra: null },
    ['Gratuito para Mantenedores'],
  ],
  ['none of a price that did not come', { investment_flag: 1, price: null }, []],
  ['both prices', { ...ambos, price: 90, price_vestra: 60 }, ['R$ 60,00', 'R$ 90,00']],
  [
    'the same of prices and codes that come as texts',
    { investment_flag: '2', price: '0', price_vestra: '60.50' } as object,
    ['R$ 60,50', 'GRATUITO'],
  ],
  ['none beside the cart', { ...daLoja, webaula_college_class_id: 3 }, []],
  ['the price of a course that the store does not have yet', daLoja, ['R$ 90,00']],
])('shows %s', (_, dados, textos) => {
  // Currency texts in pt-BR hold a no-break space, which `\s` matches. `trim` removes the space
  // left when there are no instalments.
  const mostrados = precos(curso(dados)).map(({ valor, parcelas }) =>
    `${valor} ${parcelas}`.replace(/\s/g, ' ').trim(),
  );
  expect(mostrados).toEqual(textos);
});

// The 0 in `prices` becomes 'GRATUITO'; the outer price of 90 plays no part.
it('sells a free course through the cart too', () => {
  expect(precoNaLoja(curso({ ...daLoja, webaula_college_class_id: 3 }))).toEqual({
    id: 7,
    valor: 'GRATUITO',
  });
});

it('offers the sign-up form only while it is open', () => {
  const subscription_url = 'https://exemplo.com.br';
  const ofertas = [true, false].map((subscription_open) =>
    formularioDeInscricao(curso({ subscription_open, subscription_url })),
  );
  expect(ofertas).toEqual([subscription_url, undefined]);
});
