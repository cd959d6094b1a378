import type { Rota } from '#core/navigation/rota';

export const reimbursementRoutes: Rota[] = [
  {
    path: 'nova-conta-bancaria/:page',
    loadComponent: () =>
      import('./nova-conta-bancaria/nova-conta-bancaria-page').then((m) => m.NovaContaBancariaPage),
  },

  // The insurer's health line
  {
    path: 'produtos/saude-seguradora-reembolsos',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./insurer/home/home-reembolsos-dezevi-zaude-page').then(
        (m) => m.HomeReembolsosDezeviZaudePage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/historico',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./insurer/historico/historico-reembolsos-dezevi-zaude-page').then(
        (m) => m.HistoricoReembolsosDezeviZaudePage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/historico/previa',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./insurer/historico/historico-reembolsos-dezevi-zaude-page').then(
        (m) => m.HistoricoReembolsosDezeviZaudePage,
      ),
    data: { segmento: 'previa' },
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/ouvidoria',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./shared/ouvidoria/ouvidoria-reembolsos-page').then((m) => m.OuvidoriaReembolsosPage),
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/resolver-pendencia-reembolso',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./insurer/resolver-pendencia/resolver-pendencia-reembolso-page').then(
        (m) => m.ResolverPendenciaReembolsoPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitacoes-reembolso-bloqueadas',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./shared/bloqueio/solicitacoes-reembolso-bloqueadas-page').then(
        (m) => m.SolicitacoesReembolsoBloqueadasPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitar-previa/consulta',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./insurer/selecao-beneficiario/reembolso-selecao-beneficiario-page').then(
        (m) => m.ReembolsoSelecaoBeneficiarioPage,
      ),
    data: { pedido: 'solicitar-previa/consulta' },
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitar-previa/consulta/solicitar',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./insurer/previa-consulta/solicitar-previa-reembolso-consulta-dezevi-zaude-page').then(
        (m) => m.SolicitarPreviaReembolsoConsultaDezeviZaudePage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitar-previa/outros',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./insurer/selecao-beneficiario/reembolso-selecao-beneficiario-page').then(
        (m) => m.ReembolsoSelecaoBeneficiarioPage,
      ),
    data: { pedido: 'solicitar-previa/outros' },
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitar-previa/outros/solicitar',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./insurer/previa-outros/solicitar-previa-reembolso-outros-dezevi-zaude-page').then(
        (m) => m.SolicitarPreviaReembolsoOutrosDezeviZaudePage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitar-reembolso',
    tenants: 'seguradora',
    registros: ['isAutenticationSuccess'],
    loadComponent: () =>
      import('./insurer/selecao-beneficiario/reembolso-selecao-beneficiario-page').then(
        (m) => m.ReembolsoSelecaoBeneficiarioPage,
      ),
    data: { pedido: 'solicitar-reembolso' },
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitar-reembolso/solicitar',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./insurer/solicitar-reembolso/solicitar-reembolso-dezevi-zaude-page').then(
        (m) => m.SolicitarReembolsoDezeviZaudePage,
      ),
    guards: [() => import('./insurer/novo-reembolso-service').then((m) => m.NovoReembolsoService)],
  },
  {
    path: 'produtos/saude-seguradora-reembolsos/solicitar-reembolso/sessoes',
    tenants: 'seguradora',
    registros: ['procedimento'],
    semRegistros: '/produtos/saude-seguradora-reembolsos/solicitar-reembolso/solicitar',
    loadComponent: () =>
      import('./shared/sessoes/preencher-sessoes-reembolso-page').then(
        (m) => m.PreencherSessoesReembolsoPage,
      ),
  },
  {
    path: 'produtos/demonstrativo-reembolso',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./statements/demonstrativo/demonstrativo-reembolso-page').then(
        (m) => m.DemonstrativoReembolsoPage,
      ),
  },
  {
    path: 'produtos/relatorio-demonstrativo-reembolso',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./statements/relatorio-demonstrativo/relatorio-demonstrativo-reembolso-page').then(
        (m) => m.RelatorioDemonstrativoReembolsoPage,
      ),
  },

  // The dental line
  {
    path: 'produtos/odonto-reembolsos',
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./dental/home/home-rembolsos-odonto-page').then((m) => m.HomeRembolsosOdontoPage),
  },
  {
    path: 'produtos/odonto-reembolsos/historico-reembolsos',
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./dental/historico/historico-reembolsos-odonto-page').then(
        (m) => m.HistoricoReembolsosOdontoPage,
      ),
  },
  {
    path: 'produtos/odonto-reembolsos/solicitar-previa-reembolso',
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./dental/solicitar-previa/solicitar-previa-reembolso-odonto-page').then(
        (m) => m.SolicitarPreviaReembolsoOdontoPage,
      ),
  },
  {
    path: 'produtos/odonto-reembolsos/solicitar-reembolso',
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./dental/solicitar-reembolso/solicitar-reembolso-odonto-page').then(
        (m) => m.SolicitarReembolsoOdontoPage,
      ),
  },

  // Cooperatives
  {
    path: 'produtos/reembolsos',
    tenants: 'singular',
    loadComponent: () =>
      import('./cooperative/home/home-reembolsos-page').then((m) => m.HomeReembolsosPage),
  },
  {
    path: 'produtos/reembolsos/historico',
    tenants: 'singular',
    loadComponent: () =>
      import('./cooperative/historico/historico-reembolsos-page').then(
        (m) => m.HistoricoReembolsosPage,
      ),
  },
  {
    path: 'produtos/reembolsos/historico/previa',
    tenants: 'singular',
    loadComponent: () =>
      import('./cooperative/historico/historico-reembolsos-page').then(
        (m) => m.HistoricoReembolsosPage,
      ),
    data: { segmento: 'previa' },
  },
  {
    path: 'produtos/reembolsos/ouvidoria',
    tenants: 'singular',
    loadComponent: () =>
      import('./shared/ouvidoria/ouvidoria-reembolsos-page').then((m) => m.OuvidoriaReembolsosPage),
  },
  {
    path: 'produtos/reembolsos/solicitacoes-reembolso-bloqueadas',
    tenants: 'singular',
    loadComponent: () =>
      import('./shared/bloqueio/solicitacoes-reembolso-bloqueadas-page').then(
        (m) => m.SolicitacoesReembolsoBloqueadasPage,
      ),
  },
  {
    path: 'produtos/reembolsos/solicitar-previa/consulta',
    tenants: 'singular',
    loadComponent: () =>
      import('./cooperative/previa-consulta/solicitar-previa-reembolso-consulta-page').then(
        (m) => m.SolicitarPreviaReembolsoConsultaPage,
      ),
  },
  {
    path: 'produtos/reembolsos/solicitar-previa/outros',
    tenants: 'singular',
    loadComponent: () =>
      import('./cooperative/previa-outros/solicitar-previa-reembolso-outros-page').then(
        (m) => m.SolicitarPreviaReembolsoOutrosPage,
      ),
  },
  {
    path: 'produtos/reembolsos/solicitar-reembolso',
    tenants: 'singular',
    loadComponent: () =>
      import('./cooperative/solicitar-reembolso/solicitar-reembolso-page').then(
        (m) => m.SolicitarReembolsoPage,
      ),
    guards: [
      () => import('./cooperative/captura-facial-service').then((m) => m.CapturaFacialService),
    ],
  },
  {
    path: 'produtos/reembolsos/solicitar-reembolso/sessoes',
    tenants: 'singular',
    registros: ['procedimento'],
    semRegistros: '/produtos/reembolsos/solicitar-reembolso',
    loadComponent: () =>
      import('./shared/sessoes/preencher-sessoes-reembolso-page').then(
        (m) => m.PreencherSessoesReembolsoPage,
      ),
  },
  {
    path: 'produtos/reembolsos/tabela-reembolso',
    tenants: 'singular',
    loadComponent: () =>
      import('./cooperative/tabela/tabela-reembolso-page').then((m) => m.TabelaReembolsoPage),
  },
];
