const LINHAS: Record<string, string> = {
  'fa-heartbeat': 'saude',
  'fa-briefcase-medical': 'plano',
  'fa-tooth': 'odonto',
  'fa-hands-heart': 'vida',
  'fa-user-injured': 'vida',
  'fa-home-heart': 'patrimonio',
  'fa-file-signature': 'patrimonio',
  'fa-piggy-bank': 'previdencia',
  'fa-plane': 'bemestar',
};

/**
 * The product line (`line`) whose colours a product has, by its icon. With null the product has the colours of
 * the page.
 */
export function linhaDoProduto(icone: string | null | undefined): string | null {
  return LINHAS[icone?.split(' ').at(-1) ?? ''] ?? null;
}
