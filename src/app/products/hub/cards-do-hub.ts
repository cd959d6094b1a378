import type { LinhasDeProduto } from '#core/settings/configuracao';
import { AccentFold } from '#core/text/accent-fold';
import { CARD_ODONTO, type ProdutoCard } from '../produto-card';

export interface Condicoes {
  odontoInativo: boolean;
  segurosInativos: boolean;
  /** True if the member is in no family of the dental line. */
  semCarteiraOdonto: boolean;
  pagaOdontoDeOutros: boolean;
  /** The lines that the tenant shows on this page. If missing, it shows all of them. */
  segmentos?: LinhasDeProduto | null;
}

const SEGMENTOS: Partial<Record<string, keyof LinhasDeProduto>> = {
  odonto: 'odonto',
  vida: 'vida',
  ramos: 'residencial',
  previdencia: 'previdencia',
  saude: 'saude',
};

/**
 * The member's lines that can be opened. If the member only pays for other people's dental plans, that line
 * comes last.
 */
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
