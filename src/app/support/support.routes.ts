import type { Rota } from '#core/navigation/rota';

const sessaoLida = () => import('./sessao-lida-guard').then((m) => m.SessaoLidaGuard);

export const supportRoutes: Rota[] = [
  {
    path: 'contato-auditoria',
    aberta: true,
    guards: [sessaoLida],
    loadComponent: () =>
      import('./ouvidoria/contato-auditoria-page').then((m) => m.ContatoAuditoriaPage),
  },
  {
    path: 'contato-email-sac/:idContato',
    aberta: true,
    loadComponent: () =>
      import('./mensagem/contato-email-sac-page').then((m) => m.ContatoEmailSacPage),
  },
  {
    path: 'feedback-app',
    aberta: true,
    guards: [sessaoLida],
    loadComponent: () => import('./mensagem/feedback-app-page').then((m) => m.FeedbackAppPage),
  },
  {
    path: 'formulario-ouvidoria',
    aberta: true,
    guards: [sessaoLida],
    loadComponent: () =>
      import('./ouvidoria/formulario-ouvidoria-page').then((m) => m.FormularioOuvidoriaPage),
  },
  {
    path: 'home-ajuda',
    aberta: true,
    guards: [sessaoLida],
    loadComponent: () => import('./faq/ajuda-page').then((m) => m.AjudaPage),
  },
  { path: 'orbel/ajuda', redirectTo: 'home-ajuda' },
  {
    path: 'perguntas-categoria/:id',
    aberta: true,
    loadComponent: () =>
      import('./faq/perguntas-categoria-page').then((m) => m.PerguntasCategoriaPage),
  },
  {
    path: 'perguntas-frequentes',
    aberta: true,
    guards: [sessaoLida],
    loadComponent: () =>
      import('./faq/perguntas-frequentes-page').then((m) => m.PerguntasFrequentesPage),
  },
  {
    path: 'produtos/odonto-chamado-abrir',
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./tickets/odonto-chamado-abrir-page').then((m) => m.OdontoChamadoAbrirPage),
  },
  {
    path: 'produtos/odonto-chamado-detalhe/:id',
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./tickets/odonto-chamado-detalhe-page').then((m) => m.OdontoChamadoDetalhePage),
  },
  {
    path: 'produtos/odonto-chamados',
    tenants: ['seguradora', 'singular'],
    loadComponent: () => import('./tickets/odonto-chamados-page').then((m) => m.OdontoChamadosPage),
  },
  {
    path: 'produtos/odonto-faq',
    tenants: ['seguradora', 'singular'],
    loadComponent: () => import('./faq/odonto-faq-page').then((m) => m.OdontoFaqPage),
  },
  {
    path: 'sac',
    aberta: true,
    guards: [sessaoLida],
    loadComponent: () => import('./sac/sac-page').then((m) => m.SacPage),
  },
  {
    path: 'sem-protocolos',
    aberta: true,
    loadComponent: () => import('./ouvidoria/sem-protocolo-page').then((m) => m.SemProtocoloPage),
  },
];
