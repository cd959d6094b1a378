/*
 * Maps the addresses of the product area to their pages, each of which is loaded only when its
 * route is first opened. Apart from the entry page and one redirect, the routes name the tenants
 * they belong to, either one or a list. The detail routes carry the card or policy number in the
 * address, so a page can be opened from its link alone.
 */
import type { Rota } from '#core/navigation/rota';

export const productsRoutes: Rota[] = [
  {
    path: 'orbel/product',
    aba: true,
    frequente: true,
    // The entry to the area names no tenants, and is the only route here that sets `aba` and
    // `frequente`.
    loadComponent: () => import('./hub/produtos-home-page').then((m) => m.ProdutosHomePage),
  },
  {
    path: 'produtos/documentos-digitais',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./documentos-digitais/documentos-digitais-page').then(
        (m) => m.DocumentosDigitaisPage,
      ),
  },
  {
    path: 'produtos/guia-leitura-contratual',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./guia-leitura-contratual/guia-leitura-contratual-page').then(
        (m) => m.GuiaLeituraContratualPage,
      ),
  },
  {
    path: 'produtos/nova-home/:ramo',
    tenants: 'seguradora',
    loadComponent: () => import('./nova-home/nova-home-page').then((m) => m.NovaHomePage),
  },
  {
    path: 'produtos/odonto',
    tenants: ['seguradora', 'singular'],
    // The odonto card in produto-card.ts spells out this path in its `rota`, so the two have to
    // change together.
    loadComponent: () => import('./line-home/odonto/odonto-page').then((m) => m.OdontoPage),
  },
  {
    path: 'produtos/odonto-cobertura-plano',
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./odonto-cobertura-plano/odonto-cobertura-plano-page').then(
        (m) => m.OdontoCoberturaPlanoPage,
      ),
  },
  {
    path: 'produtos/odonto-detalhes/:numerocartao',
    tenants: ['seguradora', 'singular'],
    // Parameter names are case-sensitive and differ between the detail routes: `numerocartao`
    // here, but `numeroCarteira` for the insurer's health card. A page has to read the exact
    // spelling of its own route.
    loadComponent: () =>
      import('./details/odonto-detalhes/odonto-detalhes-page').then((m) => m.OdontoDetalhesPage),
  },
  {
    path: 'produtos/ramos-elementares',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./line-home/ramos-elementares/ramos-elementares-page').then(
        (m) => m.RamosElementaresPage,
      ),
  },
  {
    path: 'produtos/ramos-elementares-assistencia-residencial',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./assistencia-residencial/ramos-elementares-assistencia-residencial-page').then(
        (m) => m.RamosElementaresAssistenciaResidencialPage,
      ),
  },
  {
    path: 'produtos/ramos-elementares-detalhes/:numeroapolice',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./details/ramos-elementares-detalhes/ramos-elementares-detalhes-page').then(
        (m) => m.RamosElementaresDetalhesPage,
      ),
  },
  { path: 'produtos/saude', redirectTo: 'produtos/saude-seguradora' },
  {
    path: 'produtos/saude-seguradora',
    tenants: 'seguradora',
    // The shorter 'produtos/saude' redirects here. Paths are matched by whole segments, so that
    // shorter path doesn't swallow this one.
    loadComponent: () =>
      import('./line-home/saude-seguradora/saude-seguradora-page').then(
        (m) => m.SaudeSeguradoraPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-detalhes/:numeroCarteira',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./details/saude-seguradora-detalhes/saude-seguradora-detalhes-page').then(
        (m) => m.SaudeSeguradoraDetalhesPage,
      ),
  },
  {
    path: 'produtos/saude-singular',
    tenants: 'singular',
    // The cooperative's counterpart of 'produtos/saude-seguradora'. The two have separate paths
    // and tenants, and CARD_PLANO leads here.
    loadComponent: () =>
      import('./line-home/saude-singular/saude-singular-page').then((m) => m.SaudeSingularPage),
  },
];
