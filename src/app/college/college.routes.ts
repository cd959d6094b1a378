/*
 * Maps the college's URLs to their pages, in two lists: the entry points and all the other pages.
 * Pages and guards are given as functions that import them, so their code is fetched only when
 * such a function is called. Parameters in a path, such as `:id`, reach the pages as text, and the
 * pages shown with such an input convert it to a number.
 */
import type { Rota } from '#core/navigation/rota';

/** The routes to which the log-in leads. They are part of the first file that the app loads. */
export const collegeHomeRoutes: Rota[] = [
  {
    path: 'faculdadevestra',
    inicio: 'home',
    guards: [() => import('./faculdade-vestra-guard').then((m) => m.FaculdadeVestraGuard)],
    loadComponent: () =>
      import('./faculdade-vestra-tabs/faculdade-vestra-tabs-page').then(
        (m) => m.FaculdadeVestraTabsPage,
      ),
  },
  {
    path: 'faculdadevestra/home',
    loadComponent: () =>
      import('./home/faculdade-vestra-home-page').then((m) => m.FaculdadeVestraHomePage),
    // True only for the tenant 'faculdadevestra'. For other tenants this route does not claim the
    // place after the log-in.
    aposLogin: ({ tenant }) => tenant === 'faculdadevestra',
    aba: true,
    guards: [
      () => import('#core/start/onboarding-guard').then((m) => m.OnboardingGuard),
      () => import('#core/start/tempo-sessao-guard').then((m) => m.TempoSessaoGuard),
    ],
  },
];

/**
 * These paths are also written out as plain strings in templates, `defaultHref` attributes and the
 * guard, so renaming one here means searching for it there too. The type checker won't notice a
 * mismatch.
 */
export const collegeRoutes: Rota[] = [
  {
    path: 'faculdadevestra/aviso-disponibilidade-curso/:id',
    loadComponent: () =>
      import('./aviso-disponibilidade-curso/aviso-disponibilidade-curso-page').then(
        (m) => m.AvisoDisponibilidadeCursoPage,
      ),
  },
  {
    path: 'faculdadevestra/certificados-curso',
    loadComponent: () =>
      import('./certificados-curso/certificados-curso-page').then((m) => m.CertificadosCursoPage),
  },
  {
    path: 'faculdadevestra/curso-detalhes/:id',
    loadComponent: () =>
      import('./curso-detalhes/curso-detalhes-page').then((m) => m.CursoDetalhesPage),
  },
  {
    path: 'faculdadevestra/cursos-aluno-para-renovacao',
    loadComponent: () =>
      import('./cursos-aluno-renovacao/cursos-aluno-renovacao-page').then(
        (m) => m.CursosAlunoRenovacaoPage,
      ),
  },
  {
    path: 'faculdadevestra/cursos-por-modalidade/:id',
    loadComponent: () =>
      import('./cursos-por-modalidade/cursos-por-modalidade-page').then(
        (m) => m.CursosPorModalidadePage,
      ),
  },
  {
    path: 'faculdadevestra/editais',
    data: { tipo: 'editais' },
    // This page also serves the next route. `tipo` in the route's data tells it which list to
    // load, and must be a key of the page's own table of texts.
    loadComponent: () => import('./editais/editais-page').then((m) => m.EditaisPage),
  },
  {
    path: 'faculdadevestra/estagios',
    data: { tipo: 'estagios' },
    loadComponent: () => import('./editais/editais-page').then((m) => m.EditaisPage),
  },
  {
    path: 'faculdadevestra/meus-cursos',
    aba: true,
    loadComponent: () => import('./meus-cursos/meus-cursos-page').then((m) => m.MeusCursosPage),
  },
  {
    path: 'faculdadevestra/onboarding-pre-cadastro',
    // FaculdadeVestraGuard redirects here when the back end answers without an objection but has
    // no data for the member. That happens only outside the college's own app, where the guard
    // lets everybody in before asking.
    loadComponent: () =>
      import('./onboarding-pre-cadastro/onboarding-pre-cadastro-page').then(
        (m) => m.OnboardingPreCadastroPage,
      ),
    livre: true,
    tenants: ['seguradora', 'singular'],
  },
  {
    path: 'faculdadevestra/proximas-turmas-por-curso/:id',
    loadComponent: () =>
      import('./proximas-turmas-por-curso/proximas-turmas-por-curso-page').then(
        (m) => m.ProximasTurmasPorCursoPage,
      ),
  },
  {
    path: 'faculdadevestra/servicos-aluno',
    aba: true,
    // The pages for certificates and for renewal name this path as their `defaultHref`.
    loadComponent: () =>
      import('./servicos-aluno/servicos-aluno-page').then((m) => m.ServicosAlunoPage),
  },
  {
    path: 'faculdadevestra/solucao-customizada',
    loadComponent: () =>
      import('./solucao-customizada/solucao-customizada-page').then(
        (m) => m.SolucaoCustomizadaPage,
      ),
  },
];
