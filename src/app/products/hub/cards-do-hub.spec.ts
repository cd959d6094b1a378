/*
 * Checks which cards the hub shows under given conditions, and which offers of the broker it takes
 * over. Both tests compare titles in sequence, so they also fail when only the order changes.
 */
import { AreaInternaApp } from '#core/models/area-interna-app';
import { cardsDasAreas } from '../produto-card';
import { type Condicoes, cardsDoHub } from './cards-do-hub';
import { ofertasDoHub } from './ofertas-do-hub';

const { PLANO_SAUDE, KOVAT } = AreaInternaApp;

it.each<[Partial<Condicoes>, string]>([
  [{}, 'Plano de Saúde, Odonto, Vida e KOVAT, Seguro Saúde'],
  [{ segurosInativos: true }, 'Plano de Saúde, Odonto'],
  [{ odontoInativo: true }, 'Plano de Saúde, Vida e KOVAT, Seguro Saúde'],
  [
    { semCarteiraOdonto: true, pagaOdontoDeOutros: true },
    'Plano de Saúde, Vida e KOVAT, Seguro Saúde, Odonto',
  ],
  [{ pagaOdontoDeOutros: true, segmentos: { saude: true } }, 'Plano de Saúde, Seguro Saúde'],
])('the hub shows with %o: %s', (condicoes, titulos) => {
  // The conditions of a row are spread last and override the defaults, so each row names just what
  // differs.
  const cards = cardsDoHub(cardsDasAreas([1, 2, 3, PLANO_SAUDE, KOVAT]), {
    odontoInativo: false,
    segurosInativos: false,
    semCarteiraOdonto: false,
    pagaOdontoDeOutros: false,
    ...condicoes,
  });
  expect(cards.map(({ title }) => title).join(', ')).toBe(titulos);
});

it('offers the known products that the broker sells, in their own order', () => {
  // "Ap" has to come out under its full title, "Auto" has no entry in the hub's list and drops
  // out, and "Vida" moves ahead because the list decides the order.
  const ofertas = ['Ap', 'Auto', 'Vida'].map((titulo) => ({ titulo, situacao: 1 as const }));
  expect(ofertasDoHub(ofertas).map(({ titulo }) => titulo)).toEqual(['Vida', 'Acidentes Pessoais']);
});
