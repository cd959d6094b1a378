import type { LinhasDeProduto } from '#core/settings/configuracao';
import { AccentFold } from '#core/text/accent-fold';
import { CARD_ODONTO, type ProdutoCard } from '../produto-card';

export interface Condicoes {
  odontoInativo: boolean;
  segurosInativos: boolean;
  /** The dental line knows no family of the member's. */
  semCarteiraOdonto: boolean;
  pagaOdontoDeOutros: boolean;
  /** The lines that the tenant shows here; all, without it. */
  segmentos?: LinhasDeProduto | null;
}

const SEGMENTOS: Partial<Record<string, keyof LinhasDeProduto>> = {
  odonto: 'odonto',
  vida: 'vida',
  ramos: 'residencial',
  previdencia: 'previdencia',
  saude: 'saude',
};

/** The member's lines that can be opened; last the dental one, for members who only pay for others. */
export function cardsDoHub(cards: readonly ProdutoCard[], condicoes: Condicoes): ProdutoCard[] {
  const { odontoInativo, segurosInativos, semCarteiraOdonto, pagaOdontoDeOutros, segmentos } =
    condicoes;
  const lista = cards.filter(({ value, codigo }) =>
    value === 'odonto' ? !odontoInativo && !semCarteiraOdonto : !codigo || !segurosInativos,
  );
  if (pagaOdontoDeOutros && !lista.some(({ value }) => value === 'odonto')) {
    lista.push({ ...CARD_ODONTO, responsavelFinanceiro: true });
  }
  return lista.filter(({ value }) => {
    const segmento = SEGMENTOS[value];
    return !segmentos || !segmento || segmentos[segmento];
  });
}

/** "click_produto_plano_de_saude_SV" */
export function eventoDoClique(tipo: 'produto' | 'oferta', titulo = ''): string {
  const nome = new AccentFold().accent_fold(titulo).toLowerCase().replace(/\s/g, '_');
  return `click_${tipo}_${nome}_SV`;
}
