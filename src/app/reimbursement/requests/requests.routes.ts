import type { Rota } from '../../core/navigation/rota';

export const reimbursementRequestsRoutes: Rota[] = [
  { path: 'produtos/demonstrativo-reembolso', tenants: 'dezeviz' },
  { path: 'produtos/reembolsos', tenants: 'singular' },
  { path: 'produtos/reembolsos/historico', tenants: 'singular' },
  { path: 'produtos/reembolsos/historico/previa', tenants: 'singular' },
  { path: 'produtos/reembolsos/ouvidoria', tenants: 'singular' },
  { path: 'produtos/reembolsos/solicitacoes-reembolso-bloqueadas', tenants: 'singular' },
  { path: 'produtos/reembolsos/solicitar-previa/consulta', tenants: 'singular' },
  { path: 'produtos/reembolsos/solicitar-previa/outros', tenants: 'singular' },
  { path: 'produtos/reembolsos/solicitar-reembolso', tenants: 'singular' },
  { path: 'produtos/reembolsos/solicitar-reembolso/sessoes', tenants: 'singular' },
  { path: 'produtos/reembolsos/tabela-reembolso', tenants: 'singular' },
  { path: 'produtos/relatorio-demonstrativo-reembolso', tenants: 'dezeviz' },
];
