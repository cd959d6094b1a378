import type { Rota } from '#core/navigation/rota';

const tenants = ['singular', 'faculdade'] as const;

export const guidesCooperativeRoutes: Rota[] = [
  {
    path: 'guia-medico/buscar-medicos',
    tenants,
    loadComponent: () =>
      import('./buscar-medicos/buscar-medicos-page').then((m) => m.BuscarMedicosPage),
  },
  {
    path: 'guia-medico/detalhe-credenciado/:codigoCredenciado/endereco/:codigoEndereco/agendamento/:aceitaSolicitacaoAgendamento',
    tenants,
    registros: ['credenciado'],
    semRegistros: '/guia-medico/home',
    loadComponent: () =>
      import('./detalhe-credenciado/detalhe-credenciado-page').then(
        (m) => m.DetalheCredenciadoPage,
      ),
  },
  {
    path: 'guia-medico/favoritos',
    tenants,
    loadComponent: () => import('./favoritos/favoritos-page').then((m) => m.FavoritosPage),
  },
  {
    path: 'guia-medico/home',
    tenants,
    loadComponent: () => import('./home/guia-medico-home-page').then((m) => m.GuiaMedicoHomePage),
  },
  {
    path: 'guia-medico/resultado-empty',
    tenants,
    guards: [() => import('./com-pesquisa-guard').then((m) => m.ComPesquisaGuard)],
    loadComponent: () =>
      import('./resultado-empty/resultado-empty-page').then((m) => m.ResultadoEmptyPage),
  },
  {
    path: 'guia-medico/resultado-filtro',
    tenants,
    loadComponent: () =>
      import('./resultado-filtro/resultado-filtro-page').then((m) => m.ResultadoFiltroPage),
  },
  {
    path: 'guia-medico/resultados',
    tenants,
    guards: [() => import('./com-pesquisa-guard').then((m) => m.ComPesquisaGuard)],
    loadComponent: () => import('./resultados/resultados-page').then((m) => m.ResultadosPage),
  },
  { path: 'produtos/guia-medico-a2', redirectTo: 'guia-medico/home' },
  {
    path: 'produtos/vestra-buscar-endereco/:identificador',
    loadComponent: () =>
      import('./vestra-mais-proxima/vestra-buscar-endereco-page').then(
        (m) => m.VestraBuscarEnderecoPage,
      ),
  },
  {
    path: 'produtos/vestra-mais-proxima',
    loadComponent: () =>
      import('./vestra-mais-proxima/vestra-mais-proxima-page').then((m) => m.VestraMaisProximaPage),
  },
  {
    path: 'produtos/vestra-mais-proximas',
    loadComponent: () =>
      import('./vestra-mais-proxima/vestra-mais-proxima-list-page').then(
        (m) => m.VestraMaisProximaListPage,
      ),
  },
];
