import { ehSeguradora } from '#core/config/environment';

export const RAIZ_SEGURADORA = '/produtos/saude-seguradora-reembolsos';
export const RAIZ_ODONTO = '/produtos/odonto-reembolsos';
export const RAIZ_COOPERATIVA = '/produtos/reembolsos';

/** The product line whose colours each has. */
export const LINHAS: Record<string, string> = {
  [RAIZ_SEGURADORA]: 'saude',
  [RAIZ_ODONTO]: 'odonto',
  [RAIZ_COOPERATIVA]: 'plano',
};

/** A build has the health reimbursements of the insurer or those of a cooperative, never both. */
export function raizDaSaude(): string {
  return ehSeguradora() ? RAIZ_SEGURADORA : RAIZ_COOPERATIVA;
}
