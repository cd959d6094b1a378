/*
 * Checks which categories appear, in which sections and in which order, for different readers.
 */
import { TipoCategoriaFaq } from '../faq';
import { type LeitorDoFaq, secoesDoFaq } from './secoes-do-faq';

/**
 * A reader from whom no category is hidden by a setting. Each case changes just the fields it is
 * about.
 */
const todos: LeitorDoFaq = {
  plataformas: [],
  menuVantagens: true,
  usuarioMenor17: false,
  comInstitucional: true,
};

// Columns: the case, the categories on offer, the changes to the reader, and the expected
// categories by section. In the last case the platform 7 is off, so 3, 6 and 8 disappear and 2 and
// 4 remain.
it.each<[string, TipoCategoriaFaq[], Partial<LeitorDoFaq>, number[][]]>([
  ['all but pensions', [1, 2, 7, 8, 9, 10, 11], {}, [[8, 7], [2], [1, 9], [11]]],
  ['no offers without their menu', [7, 8], { menuVantagens: false }, [[7]]],
  ['no wellness to the young', [7, 2], { usuarioMenor17: true }, [[2]]],
  ['no doctors without the cooperated ones', [9], {}, []],
  [
    'nothing of a platform that is off',
    [2, 3, 4, 6, 8],
    { plataformas: [{ tipo: 7, ativo: false }] },
    [[2, 4]],
  ],
])('shows %s', (_, tipos, leitor, esperadas) => {
  const secoes = secoesDoFaq(
    tipos.map((tipoCategoriaFaq) => ({ tipoCategoriaFaq, descricao: '' })),
    { ...todos, ...leitor },
  );
  expect(secoes.map(({ categorias }) => categorias.map((uma) => uma.tipoCategoriaFaq))).toEqual(
    esperadas,
  );
});
