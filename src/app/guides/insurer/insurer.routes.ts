/*
 * Maps the addresses of the insurer guides to their pages. Addresses under `guia-medico-seguros`
 * carry the tenant value `seguradora` and load from `./current`, while those under
 * `guia-medico-seguros-old` carry `dezeviz` and load from `./older`. Two redirects at the top take
 * the address without a page to the home page, and the former prefix to the present one. Each page
 * is imported inside a function, so its code is fetched when the route is opened and not with this
 * list.
 */
import type { Rota } from '#core/navigation/rota';

/**
 * A relative redirect with `prefix` replaces only the part that matched and keeps the rest, so
 * `guia-medico-dezeviz/busca` becomes `guia-medico-seguros/busca`.
 */
export const guidesInsurerRoutes: Rota[] = [
  { path: 'guia-medico-dezeviz', pathMatch: 'prefix', redirectTo: 'guia-medico-seguros' },
  { path: 'guia-medico-seguros', redirectTo: 'guia-medico-seguros/home' },
  {
    path: 'guia-medico-seguros/busca',
    tenants: 'seguradora',
    // Keep the import inside the function: a static import at the top would pull the page into the
    // bundle that holds this list. `then` picks the class by its exported name, so renaming the
    // class means changing it here too.
    loadComponent: () => import('./current/busca/busca-page').then((m) => m.BuscaPage),
  },
  {
    path: 'guia-medico-seguros/busca-endereco',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./current/busca-endereco/busca-endereco-page').then((m) => m.BuscaEnderecoPage),
  },
  {
    path: 'guia-medico-seguros/busca-especialidade-procedimentos',
    tenants: 'seguradora',
    // The folder needn't follow the address: several pages in which the member makes a choice
    // share `escolhas`, though their addresses are flat.
    loadComponent: () =>
      import('./current/escolhas/busca-especialidade-procedimentos-page').then(
        (m) => m.BuscaEspecialidadeProcedimentosPage,
      ),
  },
  {
    path: 'guia-medico-seguros/detalhe',
    tenants: 'seguradora',
    registros: ['detalheSelecionado'],
    semRegistros: '/guia-medico-seguros/home',
    // `registros` names what this page depends on, and `semRegistros` names an address in the same
    // guide, its home page. If the home address changes, change it here, in the redirect above and
    // in the other route with `semRegistros`.
    loadComponent: () =>
      import('./current/detalhe/busca-detalhe-page').then((m) => m.BuscaDetalhePage),
  },
  {
    path: 'guia-medico-seguros/favoritos',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./current/favoritos/prestadores-favoritos-page').then(
        (m) => m.PrestadoresFavoritosPage,
      ),
  },
  {
    path: 'guia-medico-seguros/home',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./current/home/guia-medico-dezeviz-v2-home-page').then(
        (m) => m.GuiaMedicoDezevizV2HomePage,
      ),
  },
  {
    path: 'guia-medico-seguros/login',
    tenants: 'seguradora',
    loadComponent: () => import('./current/login/gmsv2-login-page').then((m) => m.Gmsv2LoginPage),
  },
  {
    path: 'guia-medico-seguros/planos-atendidos',
    tenants: 'seguradora',
    registros: ['termoBuscado'],
    semRegistros: '/guia-medico-seguros/home',
    loadComponent: () =>
      import('./current/planos-atendidos/planos-atendidos-page').then((m) => m.PlanosAtendidosPage),
  },
  {
    path: 'guia-medico-seguros/planos-segurado',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./current/escolhas/planos-segurado-page').then((m) => m.PlanosSeguradoPage),
  },
  {
    path: 'guia-medico-seguros/planos-visitante',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./current/escolhas/planos-visitante-page').then((m) => m.PlanosVisitantePage),
  },
  {
    path: 'guia-medico-seguros/qualificacao',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./current/escolhas/qualificacao-page').then((m) => m.QualificacaoPage),
  },
  {
    path: 'guia-medico-seguros/resultado',
    tenants: 'seguradora',
    // `resultado` and `resultados` are two routes with different pages; they differ by one letter
    // in both address and folder.
    loadComponent: () => import('./current/resultado/resultado-page').then((m) => m.ResultadoPage),
  },
  {
    path: 'guia-medico-seguros/resultados',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./current/resultados/busca-resultados-page').then((m) => m.BuscaResultadosPage),
  },
  {
    path: 'guia-medico-seguros/tipo-estabelecimento',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./current/escolhas/tipo-estabelecimento-page').then((m) => m.TipoEstabelecimentoPage),
  },
  {
    path: 'guia-medico-seguros-old/agendamento-online',
    tenants: 'dezeviz',
    // The older pages have no `registros` here. This one reads its doctor and days from
    // `GuiaMedicoDezevizStorage` itself, and so must cope with finding nothing there.
    loadComponent: () =>
      import('./older/agendamento-online/agendamento-online-page').then(
        (m) => m.AgendamentoOnlinePage,
      ),
  },
  {
    path: 'guia-medico-seguros-old/confirmar-agendamento-online',
    tenants: 'dezeviz',
    // `AgendamentoOnlinePage` navigates to this address as a plain string, after it has stored the
    // chosen time.
    loadComponent: () =>
      import('./older/confirmar-agendamento-online/confirmar-agendamento-online-page').then(
        (m) => m.ConfirmarAgendamentoOnlinePage,
      ),
  },
  {
    path: 'guia-medico-seguros-old/detalhes',
    tenants: 'dezeviz',
    loadComponent: () =>
      import('./older/detalhes/detalhes-profissional-page').then((m) => m.DetalhesProfissionalPage),
  },
  {
    path: 'guia-medico-seguros-old/favoritos',
    tenants: 'dezeviz',
    loadComponent: () =>
      import('./older/favoritos/favoritos-guia-dezeviz-page').then(
        (m) => m.FavoritosGuiaDezevizPage,
      ),
  },
  {
    path: 'guia-medico-seguros-old/guia-parametros',
    tenants: 'dezeviz',
    loadComponent: () =>
      import('./older/guia-parametros/guia-parametros-page').then((m) => m.GuiaParametrosPage),
  },
  {
    path: 'guia-medico-seguros-old/guia-resultados',
    tenants: 'dezeviz',
    loadComponent: () =>
      import('./older/guia-resultados/guia-resultados-page').then((m) => m.GuiaResultadosPage),
  },
  {
    path: 'guia-medico-seguros-old/home',
    tenants: 'dezeviz',
    // The booking page returns to this address after a success, also as a plain string.
    loadComponent: () =>
      import('./older/home/guia-dezeviz-home-page').then((m) => m.GuiaDezevizHomePage),
  },
  {
    path: 'guia-medico-seguros-old/medico-familia',
    tenants: 'dezeviz',
    loadComponent: () =>
      import('./older/medico-familia/medico-familia-page').then((m) => m.MedicoFamiliaPage),
  },
  {
    path: 'guia-medico-seguros-old/minhas-consultas',
    tenants: 'dezeviz',
    loadComponent: () =>
      import('./older/minhas-consultas/minhas-consultas-page').then((m) => m.MinhasConsultasPage),
  },
  {
    path: 'guia-odonto/busca-endereco',
    // The one page here without `tenants`, and the one loaded from the shared `#ui` overlays
    // instead of a guide's own folder.
    loadComponent: () =>
      import('#ui/overlays/gmsv2-busca-endereco/gmsv2-busca-endereco-component').then(
        (m) => m.Gmsv2BuscaEnderecoComponent,
      ),
  },
];
