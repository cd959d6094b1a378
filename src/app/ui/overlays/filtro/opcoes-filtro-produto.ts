/** The product lines that have bills. */
export const opcoesFiltroProduto = [
  { key: 'odonto', label: 'Odonto', iClass: 'fal fa-tooth' },
  { key: 'plano', label: 'Plano de Saúde', iClass: 'fal fa-briefcase-medical' },
  { key: 'vida', label: 'Vida', iClass: 'fal fa-hands-heart' },
  { key: 'ramos', label: 'Ramos Elementares', iClass: 'fal fa-home-heart' },
  { key: 'saude', label: 'Saúde', iClass: 'fal fa-heartbeat' },
  { key: 'previdencia', label: 'Previdência', iClass: 'fal fa-piggy-bank' },
] as const;

/** What the filter closes with: `dismissed` is true when it was saved. */
export interface FiltroEscolhido {
  dismissed: boolean;
  allChecked?: string[];
}
