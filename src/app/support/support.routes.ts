import type { Rota } from '../core/navigation/rota';

export const supportRoutes: Rota[] = [
  { path: 'contato-auditoria', aberta: true },
  { path: 'contato-email-sac/:idContato', aberta: true },
  { path: 'feedback-app', aberta: true },
  { path: 'formulario-ouvidoria', aberta: true },
  { path: 'home-ajuda', aberta: true },
  { path: 'orbel/ajuda', redirectTo: 'home-ajuda' },
  { path: 'perguntas-categoria/:id', aberta: true },
  { path: 'perguntas-frequentes', aberta: true },
  { path: 'produtos/odonto-chamado-abrir', tenants: 'seguradora' },
  { path: 'produtos/odonto-chamado-detalhe/:id', tenants: 'seguradora' },
  { path: 'produtos/odonto-chamados', tenants: 'seguradora' },
  { path: 'produtos/odonto-faq', tenants: 'seguradora' },
  { path: 'sac', aberta: true },
  { path: 'sem-protocolos', aberta: true },
];
