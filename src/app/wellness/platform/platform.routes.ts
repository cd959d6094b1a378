import type { Rota } from '#core/navigation/rota';

const comIdade = () => import('./idade-minima-guard').then((m) => m.IdadeMinimaGuard);

export const wellnessPlatformRoutes: Rota[] = [
  { path: 'header-test', redirectTo: '/zad-iziro/home' },
  {
    path: 'zad-iziro',
    inicio: 'home',
    guards: [
      comIdade,
      () =>
        import('#core/navigation/bem-estar-onboarding-guard').then(
          (m) => m.BemEstarOnboardingGuard,
        ),
    ],
    loadComponent: () =>
      import('./zad-iziro-tabs/zad-iziro-tabs-page').then((m) => m.ZadIziroTabsPage),
  },
  { path: 'zad-iziro/forgot-password', redirectTo: '/orbel/configuracao' },
  {
    path: 'zad-iziro/gadgets-integracao-conexao/:chave',
    loadComponent: () =>
      import('./gadgets-integracao-conexao/gadgets-integracao-conexao-page').then(
        (m) => m.GadgetsIntegracaoConexaoPage,
      ),
  },
  {
    path: 'zad-iziro/gadgets-integracao-conexao-healthkit',
    loadComponent: () =>
      import('./gadgets-integracao-conexao-healthkit/gadgets-integracao-conexao-healthkit-page').then(
        (m) => m.GadgetsIntegracaoConexaoHealthkitPage,
      ),
  },
  {
    path: 'zad-iziro/gadgets-integracao-home',
    loadComponent: () =>
      import('./gadgets-integracao-home/gadgets-integracao-home-page').then(
        (m) => m.GadgetsIntegracaoHomePage,
      ),
  },
  {
    path: 'zad-iziro/healthscore-ajuda',
    loadComponent: () =>
      import('./healthscore-ajuda/healthscore-ajuda-page').then((m) => m.HealthscoreAjudaPage),
  },
  {
    path: 'zad-iziro/healthscore-historico',
    loadComponent: () =>
      import('./historico-pontos/historico-pontos-page').then((m) => m.HistoricoPontosPage),
  },
  {
    path: 'zad-iziro/home',
    aba: true,
    loadComponent: () => import('./home/bem-estar-home-page').then((m) => m.BemEstarHomePage),
  },
  {
    path: 'zad-iziro/home-reorganizar',
    loadComponent: () =>
      import('./home-reorganizar/home-reorganizar-page').then((m) => m.HomeReorganizarPage),
  },
  {
    path: 'zad-iziro/login',
    aba: true,
    loadComponent: () => import('./login/login-page').then((m) => m.LoginPage),
  },
  {
    path: 'zad-iziro/onboarding',
    livre: true,
    guards: [comIdade],
    loadComponent: () =>
      import('./onboarding/bem-estar-onboarding-page').then((m) => m.BemEstarOnboardingPage),
  },
  {
    path: 'zad-iziro/questionario-familiar',
    loadComponent: () =>
      import('./questionario-familiar/historico-medico-familiar-questionario-page').then(
        (m) => m.HistoricoMedicoFamiliarQuestionarioPage,
      ),
  },
  {
    path: 'zad-iziro/questionario-inicial',
    loadComponent: () =>
      import('./questionario-inicial/questionario-inicial-page').then(
        (m) => m.QuestionarioInicialPage,
      ),
  },
  { path: 'zad-iziro/register', redirectTo: '/zad-iziro/onboarding' },
  {
    path: 'zad-iziro/testes',
    aba: true,
    loadComponent: () => import('./testes/bem-estar-test-page').then((m) => m.BemEstarTestPage),
  },
];
