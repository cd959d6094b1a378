import type { Rota } from '../core/navigation/rota';

export const productsRoutes: Rota[] = [
  { path: 'orbel/product', aba: true },
  { path: 'produtos/documentos-digitais', tenants: 'seguradora' },
  { path: 'produtos/guia-leitura-contratual', tenants: 'seguradora' },
  { path: 'produtos/nova-home/:ramo', tenants: 'seguradora' },
  { path: 'produtos/odonto', tenants: 'seguradora' },
  { path: 'produtos/odonto-cobertura-plano', tenants: 'seguradora' },
  { path: 'produtos/odonto-detalhes/:numerocartao', tenants: 'seguradora' },
  { path: 'produtos/ramos-elementares', tenants: 'dezeviz' },
  { path: 'produtos/ramos-elementares-assistencia-residencial', tenants: 'dezeviz' },
  { path: 'produtos/ramos-elementares-detalhes/:numeroapolice', tenants: 'dezeviz' },
  { path: 'produtos/saude', redirectTo: 'produtos/saude-seguradora' },
  { path: 'produtos/saude-seguradora', tenants: 'dezeviz' },
  { path: 'produtos/saude-seguradora-detalhes/:numeroCarteira', tenants: 'dezeviz' },
  { path: 'produtos/saude-singular', tenants: 'singular' },
];
