import type { Rota } from '#core/navigation/rota';

/**
 * The pages of a booking request with the cooperative. Those in its middle can't open without the request,
 * which a reload loses.
 */
const daSolicitacao = { tenants: 'singular', registros: ['solicitacao'] } as const;
const noMeio = { ...daSolicitacao, semRegistros: '/produtos/saude-singular-teleconsulta' } as const;

export const teleconsultationRoutes: Rota[] = [
  {
    path: 'jitsi',
    loadComponent: () => import('./video-call/jitsi-page').then((m) => m.JitsiPage),
  },
  {
    path: 'produtos/saude-seguradora-atendimento-medico',
    tenants: 'seguradora',
    registros: ['atendimento'],
    loadComponent: () =>
      import('./remote-care/home/atendimento-remoto-home-page').then(
        (m) => m.AtendimentoRemotoHomePage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-atendimento-medico/historico',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./remote-care/historico/historico-atendimento-remoto-page').then(
        (m) => m.HistoricoAtendimentoRemotoPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-atendimento-medico/selecao-beneficiarios',
    tenants: ['seguradora', 'singular'],
    registros: ['secao'],
    guards: [
      () =>
        import('./remote-care/selecao-beneficiarios/com-atendimento-guard').then(
          (m) => m.ComAtendimentoGuard,
        ),
    ],
    loadComponent: () =>
      import('./remote-care/selecao-beneficiarios/selecao-beneficiarios-atendimento-page').then(
        (m) => m.SelecaoBeneficiariosAtendimentoPage,
      ),
  },
  {
    path: 'produtos/saude-singular-teleconsulta',
    redirectTo: 'produtos/saude-singular-teleconsulta/historico',
  },
  {
    path: 'produtos/saude-singular-teleconsulta/ajuda',
    tenants: 'singular',
    loadComponent: () =>
      import('./wizard/ajuda/ajuda-teleconsulta-page').then((m) => m.AjudaTeleconsultaPage),
  },
  {
    path: 'produtos/saude-singular-teleconsulta/confirmacao',
    ...daSolicitacao,
    loadComponent: () =>
      import('./wizard/confirmacao/confirmacao-teleconsulta-page').then(
        (m) => m.ConfirmacaoTeleconsultaPage,
      ),
  },
  {
    path: 'produtos/saude-singular-teleconsulta/detalhe',
    tenants: 'singular',
    loadComponent: () =>
      import('./wizard/detalhe/detalhe-teleconsulta-page').then((m) => m.DetalheTeleconsultaPage),
  },
  {
    path: 'produtos/saude-singular-teleconsulta/formulario-solicitacao',
    ...daSolicitacao,
    loadComponent: () =>
      import('./wizard/formulario/formulario-teleconsulta-page').then(
        (m) => m.FormularioTeleconsultaPage,
      ),
  },
  {
    path: 'produtos/saude-singular-teleconsulta/historico',
    tenants: 'singular',
    loadComponent: () =>
      import('./wizard/historico/historico-teleconsultas-page').then(
        (m) => m.HistoricoTeleconsultasPage,
      ),
  },
  {
    path: 'produtos/saude-singular-teleconsulta/questionario',
    ...daSolicitacao,
    loadComponent: () =>
      import('./wizard/questionario/questionario-teleconsulta-page').then(
        (m) => m.QuestionarioTeleconsultaPage,
      ),
  },
  {
    path: 'produtos/saude-singular-teleconsulta/selecao-agenda',
    ...noMeio,
    loadComponent: () =>
      import('./wizard/agenda/agenda-teleconsulta-page').then((m) => m.AgendaTeleconsultaPage),
  },
  {
    path: 'produtos/saude-singular-teleconsulta/selecao-medico',
    ...noMeio,
    loadComponent: () =>
      import('./wizard/selecao/medico-teleconsulta-page').then((m) => m.MedicoTeleconsultaPage),
  },
  {
    path: 'produtos/saude-singular-teleconsulta/selecao-unidade',
    ...noMeio,
    loadComponent: () =>
      import('./wizard/selecao/unidade-teleconsulta-page').then((m) => m.UnidadeTeleconsultaPage),
  },
  {
    path: 'produtos/saude-singular-teleconsulta/solicitar',
    tenants: 'singular',
    loadComponent: () =>
      import('./wizard/beneficiarios/lista-beneficiarios-teleconsulta-page').then(
        (m) => m.ListaBeneficiariosTeleconsultaPage,
      ),
  },
  {
    path: 'produtos/saude-singular-teleconsulta/termo-consentimento',
    ...daSolicitacao,
    loadComponent: () =>
      import('./wizard/termo/termo-teleconsulta-page').then((m) => m.TermoTeleconsultaPage),
  },
  {
    path: 'produtos/saude-singular-teleconsulta/tipo-solicitacao',
    ...daSolicitacao,
    loadComponent: () =>
      import('./wizard/tipo/tipo-teleconsulta-page').then((m) => m.TipoTeleconsultaPage),
  },
  { path: 'professional/teleconsulta', redirectTo: 'professional/teleconsulta/historico' },
  {
    path: 'professional/teleconsulta/ajuda',
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./professional/ajuda/ajuda-teleconsulta-profissional-page').then(
        (m) => m.AjudaTeleconsultaProfissionalPage,
      ),
  },
  {
    path: 'professional/teleconsulta/detalhe',
    tenants: ['seguradora', 'singular'],
    registros: ['consulta'],
    semRegistros: '/professional/teleconsulta/historico',
    loadComponent: () =>
      import('./professional/detalhe/detalhe-teleconsulta-profissional-page').then(
        (m) => m.DetalheTeleconsultaProfissionalPage,
      ),
  },
  {
    path: 'professional/teleconsulta/formulario-solicitacao',
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./professional/formulario/formulario-teleconsulta-profissional-page').then(
        (m) => m.FormularioTeleconsultaProfissionalPage,
      ),
  },
  {
    path: 'professional/teleconsulta/historico',
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./professional/historico/historico-teleconsultas-profissional-page').then(
        (m) => m.HistoricoTeleconsultasProfissionalPage,
      ),
  },
  {
    path: 'selecao-tipo-consulta',
    aberta: true,
    loadComponent: () =>
      import('./selecao-tipo-consulta/selecao-tipo-consulta-page').then(
        (m) => m.SelecaoTipoConsultaPage,
      ),
  },
];
