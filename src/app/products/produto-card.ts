/*
 * Holds the table of product lines and picks from it the cards that fit a member's areas. The
 * insurance branches are matched by their code, while the cooperative's plan has none and is added
 * by an area of its own. What comes out are copies, so the shared constants keep their values when
 * a card is given another title.
 */
import { temPaginasDoRamo } from '#core/member/linhas-do-app';
import { AreaInternaApp } from '#core/models/area-interna-app';

/** A product line that a member may own. */
export interface ProdutoCard {
  /** The code of the insurance branch; null for the cooperative's plan. */
  codigo: string | null;
  title: string;
  /**
   * A short key for the line, by which cardsDasAreas finds the life card.
   */
  value: string;
  bgIconColor: string;
  icon: string;
  rota: string[];
  /**
   * Null for a line without a page of cards. That is not the same as `temCarteira`: the
   * cooperative's plan has cards but no such page.
   */
  rotaCarteiras: string[] | null;
  temCarteira: boolean;
  /** The member only pays for others in this line. */
  responsavelFinanceiro?: boolean;
}

export const CARD_ODONTO: Readonly<ProdutoCard> = {
  codigo: '2',
  title: 'Odonto',
  value: 'odonto',
  bgIconColor: '#80d060',
  icon: 'fa-tooth',
  rota: ['/produtos', 'odonto'],
  rotaCarteiras: ['/produtos', 'odonto-carteiras'],
  temCarteira: true,
};

/**
 * `codigo` is a real null, but `value` is the text 'null', so a test of `value` for null or for
 * being empty doesn't find this card.
 */
export const CARD_PLANO: Readonly<ProdutoCard> = {
  codigo: null,
  title: 'Plano de Saúde',
  value: 'null',
  bgIconColor: '#00995d',
  icon: 'fa-briefcase-medical',
  rota: ['/produtos', 'saude-singular'],
  rotaCarteiras: null,
  temCarteira: true,
};

export const produtCardsTemplate: readonly Readonly<ProdutoCard>[] = [
  CARD_ODONTO,
  CARD_PLANO,
  {
    codigo: '3',
    title: 'Vida',
    value: 'vida',
    bgIconColor: '#f86060',
    icon: 'fa-hands-heart',
    rota: ['/produtos', 'vida'],
    rotaCarteiras: null,
    temCarteira: false,
  },
  {
    codigo: '4',
    title: 'Patrimoniais e Responsabilidades',
    value: 'ramos',
    bgIconColor: '#fccc68',
    icon: 'fa-home-heart',
    rota: ['/produtos', 'ramos-elementares'],
    rotaCarteiras: null,
    temCarteira: false,
  },
  {
    codigo: '5',
    title: 'Previdência',
    value: 'previdencia',
    bgIconColor: '#e8b078',
    icon: 'fa-piggy-bank',
    rota: ['/produtos', 'previdencia'],
    rotaCarteiras: null,
    temCarteira: false,
  },
  {
    codigo: '1',
    title: 'Seguro Saúde',
    value: 'saude',
    bgIconColor: '#005eb3',
    icon: 'fa-heartbeat',
    rota: ['/produtos', 'saude-seguradora'],
    rotaCarteiras: ['/produtos', 'saude-seguradora-carteiras'],
    temCarteira: true,
  },
];

/** The cooperative's plan first, then the insurance branches in the table's order. */
export function cardsDasAreas(areas: readonly number[]): ProdutoCard[] {
  // Filtering the table, not the areas, fixes the order and gives one card even if an area is
  // repeated. CARD_PLANO can't get through, since no area turned into text equals null, so it
  // isn't listed twice.
  const ramos = produtCardsTemplate.filter(({ codigo }) =>
    areas.some((area) => String(area) === codigo && temPaginasDoRamo(area)),
  );
  const comKovat = areas.includes(AreaInternaApp.KOVAT);
  // The copy is shallow: the title can be replaced freely, but the `rota` arrays are still those
  // of the table.
  return [...(areas.includes(AreaInternaApp.PLANO_SAUDE) ? [CARD_PLANO] : []), ...ramos].map(
    (card) => ({ ...card, ...(comKovat && card.value === 'vida' && { title: 'Vida e KOVAT' }) }),
  );
}
