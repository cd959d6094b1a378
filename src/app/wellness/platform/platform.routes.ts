import type { Rota } from '../../core/navigation/rota';

export const wellnessPlatformRoutes: Rota[] = [
  { path: 'header-test' },
  {
    path: 'zad-iziro',
    inicio: 'home',
    guards: [
      () =>
        import('../../core/navigation/bem-estar-onboarding-guard').then(
          (m) => m.BemEstarOnboardingGuard,
        ),
    ],
    loadComponent: () =>
      import('./zad-iziro-tabs/zad-iziro-tabs-page').then((m) => m.ZadIziroTabsPage),
  },
  { path: 'zad-iziro/forgot-password' },
  { path: 'zad-iziro/gadgets-integracao-conexao/:chave' },
  { path: 'zad-iziro/gadgets-integracao-conexao-healthkit' },
  { path: 'zad-iziro/gadgets-integracao-home' },
  { path: 'zad-iziro/healthscore-ajuda' },
  { path: 'zad-iziro/healthscore-historico' },
  { path: 'zad-iziro/home', aba: true },
  { path: 'zad-iziro/home-reorganizar' },
  { path: 'zad-iziro/login', aba: true },
  { path: 'zad-iziro/onboarding', livre: true },
  { path: 'zad-iziro/questionario-familiar' },
  { path: 'zad-iziro/questionario-inicial' },
  { path: 'zad-iziro/register' },
  { path: 'zad-iziro/testes', aba: true },
];
