/*
 * Maps the URLs of the shell to pages that are loaded on demand, in two flat lists. `homeRoutes`
 * holds the tabs page, the home and the pages that its header opens, and `shellRoutes` holds the
 * rest. Each entry carries its own flags, such as the tenants, the guards and the stored values it
 * names, next to the dynamic import of its page. A helper builds the benefits routes for two
 * prefixes, so a change there reaches both sets. Other pages navigate to these paths by plain
 * strings, so renaming a path means searching for its text too.
 */
import type { Rota } from '#core/navigation/rota';

/** The pages of the benefits exist twice: as one of the main tabs, and outside the tabs. */
const vantagens = (path: string): Rota[] => [
  { path, redirectTo: `${path}/loja/home` },
  {
    path: `${path}/exclusivo-cooperados-single`,
    tenants: ['seguradora', 'singular'],
    // The tenants are repeated on each page that the helper builds, as the routes are siblings and
    // have no parent to hold a shared rule.
    loadComponent: () =>
      import('./benefits/exclusivo-cooperados-single/exclusivo-cooperados-page').then(
        (m) => m.ExclusivoCooperadosPage,
      ),
  },
  { path: `${path}/loja`, redirectTo: `${path}/loja/home` },
  ...['loja/:tab', 'loja/:tab/:id'].map((aba): Rota => ({
    path: `${path}/${aba}`,
    tenants: ['seguradora', 'singular'],
    guards: [
      () => import('./benefits/ofertas-parametro-guard').then((m) => m.OfertasParametroGuard),
    ],
    // Both redirects above end here: `ofertas` goes to `ofertas/loja/home`, which matches
    // `loja/:tab` with `tab` equal to "home". The longer form adds an `id`, and shares the guard
    // and the page. The redirects name no tenants themselves; the restriction sits on this target.
    loadComponent: () =>
      import('./benefits/ofertas-tabs/ofertas-tabs-page').then((m) => m.OfertasTabsPage),
  })),
  {
    path: `${path}/lojas-single`,
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./benefits/lojas-single/lojas-single-page').then((m) => m.LojasSinglePage),
  },
  {
    path: `${path}/parceiros-single`,
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./benefits/parceiros-single/parceiros-single-page').then(
        (m) => m.ParceirosSinglePage,
      ),
  },
  {
    path: `${path}/programas-single`,
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./benefits/programas-single/programas-single-page').then(
        (m) => m.ProgramasSinglePage,
      ),
  },
];

/**
 * The home, which opens after the log-in, and the pages that its header opens. These routes are part of the
 * first file.
 */
export const homeRoutes: Rota[] = [
  {
    path: 'orbel',
    inicio: 'home',
    // `orbel` and `orbel/home` are siblings in this array, not parent and child. Tab pages are
    // marked with `aba` instead of being nested under this entry.
    loadComponent: () => import('./orbel-tabs/orbel-tabs-page').then((m) => m.OrbelTabsPage),
  },
  {
    path: 'orbel/home',
    // False for the tenant `faculdadevestra` alone: `singular` gives true, for instance. That
    // tenant has its own paths under `faculdadevestra/` in the other list.
    aposLogin: ({ tenant }) => tenant !== 'faculdadevestra',
    aba: true,
    loadComponent: () => import('./home/home-page').then((m) => m.HomePage),
    // The homes of the product lines, by the number of their platform tab. The home page shows them in its own
    // content.
    data: {
      homesDeLinha: {
        // The values are functions, so a product line's code is fetched only when its entry is
        // called. Entries 5 and 8 take different components from the same module, so whichever
        // comes second finds it already loaded. The keys must stay equal to the tab numbers, or
        // the lookup finds no home.
        5: () => import('../products/line-home/abas-das-linhas').then((m) => m.AbaOdontoComponent),
        8: () => import('../products/line-home/abas-das-linhas').then((m) => m.AbaSaudeComponent),
        9: () =>
          import('../pension-life/previdencia-home/previdencia-home-page').then(
            (m) => m.PrevidenciaHomePage,
          ),
        10: () => import('../pension-life/vida/vida-page').then((m) => m.VidaPage),
        11: () =>
          import('../products/line-home/ramos-elementares/ramos-elementares-page').then(
            (m) => m.RamosElementaresPage,
          ),
      },
    },
    guards: [
      () =>
        import('./onboarding/forcar-reset-senha-dezeviz-guard').then(
          (m) => m.ForcarResetSenhaDezevizGuard,
        ),
    ],
  },
  {
    path: 'orbel/configuracao',
    frequente: true,
    // The same page is also registered for `faculdadevestra/configuracao`, where `data.inicio` is
    // given. Here it is absent, so the page has to work without it.
    loadComponent: () =>
      import('./settings/configuracao/configuracao-page').then((m) => m.ConfiguracaoPage),
  },
  {
    path: 'orbel/notificacoes',
    frequente: true,
    loadComponent: () =>
      import('./notifications/notificacoes/notificacoes-page').then((m) => m.NotificacoesPage),
  },
];

/**
 * These entries are kept apart from `homeRoutes` so that the first file stays small. A page
 * belongs here unless it is needed right after the log-in or opens from the home's header.
 */
export const shellRoutes: Rota[] = [
  {
    path: 'faculdadevestra/configuracao',
    data: { inicio: '/faculdadevestra/home' },
    loadComponent: () =>
      import('./settings/configuracao/configuracao-page').then((m) => m.ConfiguracaoPage),
  },
  {
    path: 'faculdadevestra/news',
    aba: true,
    data: { idTenant: 23 },
    // `orbel/news` loads this same page without `idTenant`, so a change to the page affects both
    // routes and must allow for the missing value.
    loadComponent: () => import('./news/news/news-page').then((m) => m.NewsPage),
  },
  {
    path: 'faculdadevestra/news-detail/:id',
    aba: true,
    loadComponent: () =>
      import('./news/news-detail/news-detail-page').then((m) => m.NewsDetailPage),
  },
  {
    path: 'mapa-local/:identificador',
    tenants: ['seguradora', 'singular'],
    loadComponent: () => import('./mapa-local/mapa-local-page').then((m) => m.MapaLocalPage),
  },
  ...vantagens('ofertas'),
  {
    path: 'ofertas/lojas',
    tenants: ['seguradora', 'singular'],
    // This path and `ofertas/programas-beneficiario` are written out by hand, so they exist only
    // outside the tabs. Adding them to the helper would also create them under `orbel/ofertas`.
    loadComponent: () => import('./benefits/loja/loja-page').then((m) => m.LojaPage),
  },
  {
    path: 'ofertas/programas-beneficiario',
    tenants: 'singular',
    loadComponent: () =>
      import('./benefits/programas-beneficiario/programas-beneficiario-page').then(
        (m) => m.ProgramasBeneficiarioPage,
      ),
  },
  {
    path: 'onboarding-orbel',
    aberta: true,
    soDoApp: true,
    loadComponent: () =>
      import('./onboarding/onboarding-orbel/onboarding-orbel-page').then(
        (m) => m.OnboardingOrbelPage,
      ),
  },
  {
    path: 'orbel/alterar-senha',
    // `SegurancaContaPage` opens this path by its literal text, so the two must be renamed
    // together.
    loadComponent: () =>
      import('./settings/alterar-senha/alterar-senha-page').then((m) => m.AlterarSenhaPage),
  },
  {
    path: 'orbel/destaques-singular',
    loadComponent: () =>
      import('./news/destaques-singular/destaques-singular-page').then(
        (m) => m.DestaquesSingularPage,
      ),
  },
  {
    path: 'orbel/forcar-atualizar-app',
    soDoApp: true,
    loadComponent: () =>
      import('./pages/forcar-atualizar-app/forcar-atualizar-app-page').then(
        (m) => m.ForcarAtualizarAppPage,
      ),
  },
  {
    path: 'orbel/glossario',
    loadComponent: () => import('./pages/glossario/glossario-page').then((m) => m.GlossarioPage),
  },
  {
    path: 'orbel/institucional',
    loadComponent: () =>
      import('./pages/institucional/institucional-page').then((m) => m.InstitucionalPage),
  },
  {
    path: 'orbel/link-externo-sublink',
    // The page fills the member's data into the link, so it never takes the link from the URL.
    registros: ['url', 'rotaOpcoes'],
    semRegistros: '/orbel/home',
    loadComponent: () =>
      import('./pages/link-externo-sublink/link-externo-sublink-page').then(
        (m) => m.LinkExternoSublinkPage,
      ),
  },
  {
    path: 'orbel/modo-offline',
    loadComponent: () =>
      import('./pages/modo-offline/modo-offline-page').then((m) => m.ModoOfflinePage),
  },
  {
    path: 'orbel/news',
    aba: true,
    frequente: true,
    loadComponent: () => import('./news/news/news-page').then((m) => m.NewsPage),
  },
  {
    path: 'orbel/news-detail/:id',
    loadComponent: () =>
      import('./news/news-detail/news-detail-page').then((m) => m.NewsDetailPage),
  },
  {
    path: 'orbel/news-filter',
    loadComponent: () =>
      import('./news/news-filter/news-filter-page').then((m) => m.NewsFilterPage),
  },
  {
    path: 'orbel/novidades',
    registros: ['secao'],
    loadComponent: () => import('./news/novidades/novidades-page').then((m) => m.NovidadesPage),
  },
  ...vantagens('orbel/ofertas').map((rota): Rota => ({ ...rota, aba: true })),
  {
    path: 'orbel/politicas-uso',
    // The spread above copies each benefits route and adds `aba: true`, redirects included. For
    // example, `ofertas/loja/:tab` stays outside the tabs, while its twin
    // `orbel/ofertas/loja/:tab` is marked as a tab page.
    loadComponent: () =>
      import('./settings/politicas-uso/politicas-uso-page').then((m) => m.PoliticasUsoPage),
  },
  {
    path: 'orbel/privacidade',
    // `PrivacidadePage` passes this path to the face registration as `['/orbel', 'privacidade']`.
    loadComponent: () =>
      import('./settings/privacidade/privacidade-page').then((m) => m.PrivacidadePage),
  },
  {
    path: 'orbel/privacidade/privacidade-geral',
    // `PrivacidadePage.abrir` joins `/orbel/privacidade/` and a page name, so
    // `abrir('privacidade-geral')` leads here. Its sub-pages need to keep that prefix.
    loadComponent: () =>
      import('./settings/privacidade-geral/privacidade-geral-page').then(
        (m) => m.PrivacidadeGeralPage,
      ),
  },
  {
    path: 'orbel/privacidade/privacidade-zad-iziro',
    loadComponent: () =>
      import('./settings/privacidade-bem-estar/privacidade-bem-estar-page').then(
        (m) => m.PrivacidadeBemEstarPage,
      ),
  },
  {
    path: 'orbel/seguranca-conta',
    tenants: 'seguradora',
    // The page passes its own path to the face registration, so a rename has to be made there as
    // well.
    loadComponent: () =>
      import('./settings/seguranca-conta/seguranca-conta-page').then((m) => m.SegurancaContaPage),
  },
  {
    path: 'produtos/onboarding-dinamico',
    registros: ['secao'],
    loadComponent: () =>
      import('./onboarding/onboarding-dinamico/onboarding-dinamico-page').then(
        (m) => m.OnboardingDinamicoPage,
      ),
  },
  {
    path: 'salvar-local',
    tenants: ['seguradora', 'singular'],
    loadComponent: () => import('./salvar-local/salvar-local-page').then((m) => m.SalvarLocalPage),
  },
  {
    path: 'saude-seguradora-onboarding',
    aberta: true,
    soDoApp: true,
    tenants: 'seguradora',
    loadComponent: () =>
      import('./onboarding/saude-seguradora-onboarding/saude-seguradora-onboarding-page').then(
        (m) => m.SaudeSeguradoraOnboardingPage,
      ),
  },
  {
    path: 'secao-envio-arquivos/:idSecao',
    loadComponent: () =>
      import('./pages/secao-envio-arquivos/secao-envio-arquivos-page').then(
        (m) => m.SecaoEnvioArquivosPage,
      ),
  },
  {
    path: 'secao-envio-arquivos/:idSecao/sucesso',
    desfecho: true,
    // The extra segment keeps this apart from the upload page: `secao-envio-arquivos/7` has two
    // segments and `secao-envio-arquivos/7/sucesso` has three, so the order of the two entries
    // doesn't matter.
    loadComponent: () =>
      import('./pages/secao-envio-arquivos/sucesso/secao-envio-arquivos-sucesso-page').then(
        (m) => m.SecaoEnvioArquivosSucessoPage,
      ),
  },
  {
    path: 'selecionar-endereco-gps/:identificador',
    loadComponent: () =>
      import('./selecionar-endereco-gps/selecionar-endereco-gps-page').then(
        (m) => m.SelecionarEnderecoGpsPage,
      ),
  },
  {
    path: 'video-player',
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./pages/video-player/video-player-page').then((m) => m.VideoPlayerPage),
  },
];
