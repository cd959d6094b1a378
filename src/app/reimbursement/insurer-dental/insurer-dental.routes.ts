import type { Rota } from '../../core/navigation/rota';

export const reimbursementInsurerDentalRoutes: Rota[] = [
  {
    path: 'nova-conta-bancaria/:page',
    loadComponent: () =>
      import('../nova-conta-bancaria/nova-conta-bancaria-page').then(
        (m) => m.NovaContaBancariaPage,
      ),
  },
  { path: 'produtos/odonto-reembolsos', tenants: 'seguradora' },
  { path: 'produtos/odonto-reembolsos/historico-reembolsos', tenants: 'seguradora' },
  { path: 'produtos/odonto-reembolsos/solicitar-previa-reembolso', tenants: 'seguradora' },
  { path: 'produtos/odonto-reembolsos/solicitar-reembolso', tenants: 'seguradora' },
  { path: 'produtos/saude-seguradora-reembolsos', tenants: 'seguradora' },
  { path: 'produtos/saude-seguradora-reembolsos/historico', tenants: 'seguradora' },
  { path: 'produtos/saude-seguradora-reembolsos/historico/previa', tenants: 'seguradora' },
  { path: 'produtos/saude-seguradora-reembolsos/ouvidoria', tenants: 'seguradora' },
  {
    path: 'produtos/saude-seguradora-reembolsos/resolver-pendencia-reembolso',
    tenants: 'seguradora',
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitacoes-reembolso-bloqueadas',
    tenants: 'seguradora',
  },
  { path: 'produtos/saude-seguradora-reembolsos/solicitar-previa/consulta', tenants: 'seguradora' },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitar-previa/consulta/solicitar',
    tenants: 'seguradora',
  },
  { path: 'produtos/saude-seguradora-reembolsos/solicitar-previa/outros', tenants: 'seguradora' },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitar-previa/outros/solicitar',
    tenants: 'seguradora',
  },
  { path: 'produtos/saude-seguradora-reembolsos/solicitar-reembolso', tenants: 'seguradora' },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitar-reembolso/sessoes',
    tenants: 'seguradora',
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitar-reembolso/solicitar',
    tenants: 'seguradora',
  },
];
