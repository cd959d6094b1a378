import { ehSeguradora } from '#core/config/environment';

/** The product line whose colours the pages under each path have. */
export const LINHAS: Record<string, string> = {
  '/produtos/saude-seguradora-reembolsos': 'saude',
  '/produtos/odonto-reembolsos': 'odonto',
  '/produtos/reembolsos': 'plano',
};

/** A build has the health reimbursements of the insurer or those of a cooperative, never both. */
export function raizDaSaude(): string {
  return ehSeguradora() ? '/produtos/saude-seguradora-reembolsos' : '/produtos/reembolsos';
}
