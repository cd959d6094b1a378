import type { Rota } from '../core/navigation/rota';

export const claimsRoutes: Rota[] = [
  { path: 'produtos/vida-kovat/cancelar-pagamentos-sinistro', tenants: 'seguradora' },
  { path: 'produtos/vida-kovat/comunicar-sinistro', tenants: 'seguradora' },
  { path: 'produtos/vida-kovat/comunicar-sinistro/pep', tenants: 'seguradora' },
  { path: 'produtos/vida-kovat/comunicar-sinistro/relacionamento-pep', tenants: 'seguradora' },
  { path: 'produtos/vida-kovat/historico-pagamentos-sinistro', tenants: 'seguradora' },
  { path: 'produtos/vida-kovat/resolver-pendencia-sinistro', tenants: 'seguradora' },
  { path: 'produtos/vida-kovat/sinistros', tenants: 'seguradora' },
  { path: 'produtos/vida-kovat/solicitar-junta-medica-sinistro', tenants: 'seguradora' },
  { path: 'produtos/vida-kovat/solicitar-prorrogacao-sinistro', tenants: 'seguradora' },
  { path: 'produtos/vida-kovat/solicitar-reanalise-sinistro', tenants: 'seguradora' },
  { path: 'produtos/vida-recebimentos-sinistro', tenants: 'dezeviz' },
];
