import { TipoProduto } from '#core/models/tipo-produto';

export interface TipoProdutoInfo {
  enum: TipoProduto;
  display: string;
  category: string;
  icon?: string;
  color?: string;
  white?: boolean;
}

/** How each product category is shown, by its number. */
export const TipoProdutoInfo: Readonly<Record<TipoProduto, TipoProdutoInfo>> = {
  // `display` is sent to the back end, in lower case, to ask for a broker. Keep the wrong spelling.
  [TipoProduto.Cooperado]: { enum: 1, display: 'Médido', category: 'cooperado' },
  [TipoProduto.PlanoSaude]: { enum: 2, display: 'Plano de Saúde', category: 'plano-saude' },
  [TipoProduto.Vida]: {
    enum: 3,
    display: 'Vida',
    category: 'vida',
    icon: 'fal fa-hands-heart',
    color: '#f86060',
    white: true,
  },
  [TipoProduto.Odonto]: { enum: 4, display: 'Odonto', category: 'odonto' },
  [TipoProduto.Residencial]: { enum: 5, display: 'Residencial', category: 'ramos-elementares' },
  [TipoProduto.DezeviZaude]: { enum: 6, display: 'Seguro de Saúde', category: 'seguro-saude' },
  [TipoProduto.BemEstar]: { enum: 7, display: 'Zad-iziro', category: 'zad-iziro' },
  [TipoProduto.Ofertas]: { enum: 8, display: 'Ofertas', category: 'ofertas' },
  [TipoProduto.PrestadorOdonto]: { enum: 9, display: 'Dentista', category: 'prestador-odonto' },
  [TipoProduto.Previdencia]: { enum: 10, display: 'Previdência', category: 'previdencia' },
};
