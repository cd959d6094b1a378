/*
 * Tests the pure functions that build, sort and filter the tabs, without any service. `emOrdem`
 * joins building and sorting, so that a case needs just the member's products. The last test
 * changes the shared environment, on which the filter for a cooperative depends.
 */
import { environment } from '#core/config/environment';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { singular } from '../../../../../../tenants/singular';
import { type Aba, abasDoApp, montarAbas, ordenarAbas } from './abas';

const { Servicos, Odonto, Saude, Vida, VestraPay, FaculdadeVestra } = TipoPlataforma;
/**
 * Numbers of product lines as they appear in the member's products, not values of
 * `TipoPlataforma`.
 */
const SEGURO_SAUDE = 1;
const VIDA = 3;

/**
 * Both lines and the college have a tab here. With [3], life gets rank 1 and passes health,
 * although its `ordem` is 5 against 3.
 */
const emOrdem = (areas?: number[]) =>
  ordenarAbas(montarAbas('dezeviz', { saude: true, vida: true }, {}, [], true), areas).map(
    ({ tipo }) => tipo,
  );

it.each([
  ['no products yet', undefined, [Servicos, Saude, Vida, FaculdadeVestra]],
  ['life only', [VIDA], [Servicos, Vida, Saude, FaculdadeVestra]],
  ['both', [SEGURO_SAUDE, VIDA], [Servicos, Saude, Vida, FaculdadeVestra]],
])('puts what the member holds first: %s', (_, areas, ordem) => {
  expect(emOrdem(areas)).toEqual(ordem);
});

it('names a line as the back end does, unless its home has sections of its own', () => {
  const segmentos = [
    { categoria: 'SAUDE', nome: 'Plano de saúde', ordem: 8 },
    { categoria: 'odonto', nome: 'Dentes', ordem: 9 },
  ];
  const linhas = { saude: true, odonto: true };
  // The leading comma skips the services. Odonto has a home with sections, so it keeps its own
  // name and ignores 'Dentes'. Health has none and takes name and `ordem` from its segment, found
  // although 'SAUDE' is in capitals.
  const [, odonto, saude] = montarAbas('odonto', linhas, { odonto: true }, segmentos, false);
  expect(odonto).toMatchObject({ tipo: Odonto, nome: 'Odonto', rota: ['/produtos', 'odonto'] });
  expect(saude).toMatchObject({
    tipo: Saude,
    nome: 'Plano de saúde',
    rota: ['/produtos', 'nova-home', '1'],
    ordem: 8,
  });
});

it('offers in a cooperative no line that has its pages in the insurer’s apps only', () => {
  Object.assign(environment, singular);
  // The routes must not be empty, since `abasDoApp` also drops tabs without a route and would hide
  // what is tested.
  const abas = [Servicos, Odonto, Saude, VestraPay].map((tipo): Aba => ({
    tipo,
    nome: '',
    icone: '',
    rota: ['/x'],
    ordem: 0,
    ativo: true,
  }));
  expect(abasDoApp(abas).map(({ tipo }) => tipo)).toEqual([Servicos, Odonto, VestraPay]);
});
