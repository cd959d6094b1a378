import type { Rota } from '../core/navigation/rota';

export const collegeRoutes: Rota[] = [
  {
    path: 'faculdadevestra',
    inicio: 'home',
    loadComponent: () =>
      import('./faculdade-vestra-tabs/faculdade-vestra-tabs-page').then(
        (m) => m.FaculdadeVestraTabsPage,
      ),
  },
  { path: 'faculdadevestra/aviso-disponibilidade-curso/:id' },
  { path: 'faculdadevestra/certificados-curso' },
  { path: 'faculdadevestra/curso-detalhes/:id' },
  { path: 'faculdadevestra/cursos-aluno-para-renovacao' },
  { path: 'faculdadevestra/cursos-por-modalidade/:id' },
  { path: 'faculdadevestra/editais' },
  { path: 'faculdadevestra/estagios' },
  {
    path: 'faculdadevestra/home',
    aposLogin: ({ tenant }) => tenant === 'faculdadevestra',
    aba: true,
    guards: [
      () => import('../shell/onboarding/onboarding-guard').then((m) => m.OnboardingGuard),
      () => import('../core/session/tempo-sessao-guard').then((m) => m.TempoSessaoGuard),
    ],
  },
  { path: 'faculdadevestra/meus-cursos', aba: true },
  {
    path: 'faculdadevestra/onboarding-pre-cadastro',
    livre: true,
    tenants: ['seguradora', 'singular'],
  },
  { path: 'faculdadevestra/proximas-turmas-por-curso/:id' },
  { path: 'faculdadevestra/servicos-aluno', aba: true },
  { path: 'faculdadevestra/solucao-customizada' },
];
