import type { Rota } from '#core/navigation/rota';

export const healthRoutes: Rota[] = [
  {
    path: 'orbel/avaliacao-saude',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./risk/avaliacao-saude-inicio-page').then((m) => m.AvaliacaoSaudeInicioPage),
  },
  {
    path: 'orbel/avaliacao-saude/finalizacao',
    desfecho: true,
    tenants: 'seguradora',
    loadComponent: () =>
      import('./risk/avaliacao-saude-finalizacao-page').then(
        (m) => m.AvaliacaoSaudeFinalizacaoPage,
      ),
  },
  {
    path: 'orbel/avaliacao-saude/formulario',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./risk/avaliacao-saude-formulario-page').then((m) => m.AvaliacaoSaudeFormularioPage),
  },
  {
    path: 'prescricao-eletronica',
    loadComponent: () =>
      import('./prescriptions/prescricao-eletronica-page').then((m) => m.PrescricaoEletronicaPage),
  },
  {
    path: 'prescricao-eletronica/detalhe',
    registros: ['prescricao'],
    semRegistros: '/prescricao-eletronica',
    loadComponent: () =>
      import('./prescriptions/prescricao-eletronica-detalhe-page').then(
        (m) => m.PrescricaoEletronicaDetalhePage,
      ),
  },
  {
    path: 'produtos/avaliacao-saude-bucal',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./oral/avaliacao-saude-bucal-page').then((m) => m.AvaliacaoSaudeBucalPage),
  },
  {
    path: 'produtos/formularios-lumio-bem',
    loadComponent: () =>
      import('./programme/forms/formularios-pendentes-page').then(
        (m) => m.FormulariosPendentesPage,
      ),
  },
  {
    path: 'produtos/formularios-lumio-bem/formulario',
    registros: ['idFormulario'],
    semRegistros: '/produtos/formularios-lumio-bem',
    loadComponent: () =>
      import('./programme/forms/formulario-dinamico-page').then((m) => m.FormularioDinamicoPage),
  },
  {
    path: 'produtos/formularios-lumio-bem/orientacoes',
    registros: ['carteira'],
    semRegistros: '/produtos/formularios-lumio-bem',
    loadComponent: () =>
      import('./programme/forms/orientacoes-page').then((m) => m.OrientacoesPage),
  },
  {
    path: 'produtos/glicosimetro',
    loadComponent: () =>
      import('./programme/glucometer/glicosimetro-page').then((m) => m.GlicosimetroPage),
  },
  {
    path: 'produtos/glicosimetro-detalhe',
    registros: ['special', 'paciente'],
    semRegistros: '/produtos/glicosimetro',
    loadComponent: () =>
      import('./programme/glucometer/glicosimetro-detalhes-page').then(
        (m) => m.GlicosimetroDetalhesPage,
      ),
  },
  {
    path: 'produtos/glicosimetro-grafico',
    registros: ['special'],
    semRegistros: '/produtos/glicosimetro',
    loadComponent: () =>
      import('./programme/glucometer/glicosimetro-grafico-page').then(
        (m) => m.GlicosimetroGraficoPage,
      ),
  },
  {
    path: 'produtos/novo-transcricao-exames',
    tenants: 'singular',
    loadComponent: () =>
      import('./transcription/by-photo/novo-transcricao-lista-page').then(
        (m) => m.NovoTranscricaoListaPage,
      ),
  },
  {
    path: 'produtos/novo-transcricao-exames/novo-anexo',
    tenants: 'singular',
    registros: ['protocolo', 'para'],
    semRegistros: '/produtos/novo-transcricao-exames',
    loadComponent: () =>
      import('./transcription/by-photo/novo-transcricao-anexo-page').then(
        (m) => m.NovoTranscricaoAnexoPage,
      ),
  },
  {
    path: 'produtos/novo-transcricao-exames/novo-codigo',
    tenants: 'singular',
    registros: ['edit', 'codigos'],
    semRegistros: '/produtos/novo-transcricao-exames',
    loadComponent: () =>
      import('./transcription/by-photo/novo-transcricao-codigo-page').then(
        (m) => m.NovoTranscricaoCodigoPage,
      ),
  },
  {
    path: 'produtos/novo-transcricao-exames/novo-local',
    tenants: 'singular',
    registros: ['configuracoes'],
    semRegistros: '/produtos/novo-transcricao-exames',
    loadComponent: () =>
      import('./transcription/by-photo/novo-transcricao-local-page').then(
        (m) => m.NovoTranscricaoLocalPage,
      ),
  },
  {
    path: 'produtos/novo-transcricao-exames/novo-solicitar',
    tenants: 'singular',
    loadComponent: () =>
      import('./transcription/by-photo/novo-transcricao-solicitar-page').then(
        (m) => m.NovoTranscricaoSolicitarPage,
      ),
  },
  {
    path: 'produtos/odonto-check-up',
    tenants: ['seguradora', 'singular'],
    loadComponent: () => import('./oral/odonto-check-up-page').then((m) => m.OdontoCheckUpPage),
  },
  {
    path: 'produtos/onboarding-funcionalidade-lisel',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./oral/onboarding-funcionalidade-lisel-page').then(
        (m) => m.OnboardingFuncionalidadeLiselPage,
      ),
  },
  {
    path: 'produtos/resumo-saude',
    tenants: 'seguradora',
    loadComponent: () => import('./summary/resumo-de-saude-page').then((m) => m.ResumoDeSaudePage),
  },
  { path: 'produtos/saude-seguradora-covid', redirectTo: 'saude-seguradora-covid' },
  {
    path: 'produtos/saude-seguradora-programas',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./summary/programas-de-saude-page').then((m) => m.ProgramasDeSaudePage),
  },
  { path: 'produtos/transcricao-exames', redirectTo: 'produtos/transcricao-exames/historico' },
  {
    path: 'produtos/transcricao-exames/anexo',
    tenants: 'singular',
    registros: ['motivacao', 'endereco', 'para'],
    semRegistros: '/produtos/transcricao-exames/historico',
    loadComponent: () =>
      import('./transcription/by-staff/anexo-transcricao-exames-page').then(
        (m) => m.AnexoTranscricaoExamesPage,
      ),
  },
  {
    path: 'produtos/transcricao-exames/historico',
    tenants: 'singular',
    loadComponent: () =>
      import('./transcription/by-staff/historico-transcricao-exames-page').then(
        (m) => m.HistoricoTranscricaoExamesPage,
      ),
  },
  {
    path: 'produtos/transcricao-exames/local',
    tenants: 'singular',
    loadComponent: () =>
      import('./transcription/by-staff/local-transcricao-exames-page').then(
        (m) => m.LocalTranscricaoExamesPage,
      ),
  },
  {
    path: 'produtos/transcricao-exames/solicitar',
    tenants: 'singular',
    loadComponent: () =>
      import('./transcription/by-staff/solicitar-transcricao-exames-page').then(
        (m) => m.SolicitarTranscricaoExamesPage,
      ),
  },
  {
    path: 'saude-seguradora-covid',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./covid/saude-seguradora-covid-page').then((m) => m.SaudeSeguradoraCovidPage),
  },
  {
    path: 'saude-seguradora-covid/sobre',
    tenants: 'seguradora',
    loadComponent: () => import('./covid/sobre-covid-page').then((m) => m.SobreCovidPage),
  },
];
