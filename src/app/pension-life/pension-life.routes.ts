/*
 * Maps the URLs of the pension and life pages to components that are imported when they are
 * needed, which keeps the pages out of the code loaded with this table. Pages that need a passed
 * face check name the same service as their guard. `registros` lists keys such as 'proposta' and
 * 'detalheProposta', under which other pages put data in the navigation state, so a key must be
 * renamed in both places.
 */
import type { Rota } from '#core/navigation/rota';

/**
 * The guard is loaded on demand too, since a static import of the service would pull it in with
 * the routes.
 */
const comBiometria = () =>
  import('./biometria-previdencia-service').then((m) => m.BiometriaPrevidenciaService);
/**
 * Shared by the paths with and without a number. Without one, the page takes the proposal from the
 * store or from the navigation state.
 */
const detalhes = () =>
  import('./previdencia-detalhes/previdencia-detalhes-page').then((m) => m.PrevidenciaDetalhesPage);

export const pensionLifeRoutes: Rota[] = [
  {
    path: 'produtos/previdencia',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./previdencia-home/previdencia-home-page').then((m) => m.PrevidenciaHomePage),
  },
  {
    path: 'produtos/previdencia-aporte/:numeroProposta',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./aporte/previdencia-aporte-page').then((m) => m.PrevidenciaAportePage),
  },
  {
    path: 'produtos/previdencia-aporte-multifundos/:numeroProposta',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./aporte/previdencia-aporte-multifundos-page').then(
        (m) => m.PrevidenciaAporteMultifundosPage,
      ),
  },
  {
    path: 'produtos/previdencia-detalhes',
    tenants: 'seguradora',
    registros: ['dados', 'proposta'],
    loadComponent: detalhes,
  },
  {
    path: 'produtos/previdencia-detalhes/:numeroProposta',
    tenants: 'seguradora',
    registros: ['dados', 'proposta'],
    loadComponent: detalhes,
  },
  {
    path: 'produtos/previdencia-extrato/:numero',
    tenants: 'seguradora',
    guards: [comBiometria],
    // The parameter is called `numero` here, not `numeroProposta`, like the required input of the
    // statement page.
    loadComponent: () =>
      import('./previdencia-extrato/previdencia-extrato-page').then(
        (m) => m.PrevidenciaExtratoPage,
      ),
  },
  {
    path: 'produtos/previdencia-historico-resgate',
    tenants: 'seguradora',
    guards: [comBiometria],
    registros: ['dados', 'proposta'],
    // The details page opens this path with the number in the state, as `proposta`, because the
    // path itself has none.
    loadComponent: () =>
      import('./historico-resgate/previdencia-historico-resgate-page').then(
        (m) => m.PrevidenciaHistoricoResgatePage,
      ),
  },
  {
    path: 'produtos/previdencia-historico-resgate/:numeroPedido',
    tenants: 'seguradora',
    guards: [comBiometria],
    loadComponent: () =>
      import('./historico-resgate/detalhe-pedido-resgate-page').then(
        (m) => m.DetalhePedidoResgatePage,
      ),
  },
  {
    path: 'produtos/previdencia-resgate/:numeroProposta',
    tenants: 'seguradora',
    registros: [
      'detalheProposta',
      'resgatePayload',
      'resgateTipo',
      'regimeTributacao',
      'infoSimulacao',
    ],
    semRegistros: '/produtos/previdencia-detalhes',
    // This entry alone sets `semRegistros`. It points to the details path without a number.
    loadComponent: () =>
      import('./resgate/previdencia-resgate-page').then((m) => m.PrevidenciaResgatePage),
  },
  {
    path: 'produtos/previdencia-simulador-resgate/:numero',
    tenants: 'seguradora',
    guards: [comBiometria],
    registros: ['detalheProposta'],
    // `resgatar` in PaginaDaProposta navigates here after a passed face check, with the number in
    // the path and the loaded detail in the state.
    loadComponent: () =>
      import('./simulador-resgate/previdencia-simulador-resgate-page').then(
        (m) => m.PrevidenciaSimuladorResgatePage,
      ),
  },
  {
    path: 'produtos/vida',
    tenants: 'seguradora',
    loadComponent: () => import('./vida/vida-page').then((m) => m.VidaPage),
  },
  {
    path: 'produtos/vida-detalhes/:apolice/:proposta',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./vida-detalhes/vida-detalhes-page').then((m) => m.VidaDetalhesPage),
  },
];
