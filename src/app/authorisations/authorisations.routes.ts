/*
 * Maps the paths for authorisations to pages that are loaded on demand, and states for which
 * tenants each path exists. Some routes also name the records they depend on in `registros`, with
 * `semRegistros` as the path to use without them; others rely on a guard or carry their data in
 * the path. The fallbacks are plain paths that must keep matching another entry of this list, open
 * to the same tenant.
 */
import type { Rota } from '#core/navigation/rota';

/**
 * The router takes the first match, so a fixed path must stand before one with a parameter in the
 * same position.
 */
export const authorisationsRoutes: Rota[] = [
  {
    path: 'produtos/autorizacao-odonto',
    tenants: ['seguradora', 'singular'],
    // The import runs only when the route is opened, which keeps the page's code out of the
    // initial download. The other entries work the same way.
    loadComponent: () =>
      import('./dental/autorizacao-odonto-selecao-beneficiario-page').then(
        (m) => m.AutorizacaoOdontoSelecaoBeneficiarioPage,
      ),
  },
  {
    path: 'produtos/autorizacao-odonto/lista-autorizacao',
    tenants: ['seguradora', 'singular'],
    guards: [() => import('./dental/com-beneficiario-guard').then((m) => m.ComBeneficiarioGuard)],
    // The guard is imported on demand as well. It takes the place that `registros` has in other
    // entries.
    loadComponent: () =>
      import('./dental/lista-autorizacao-odonto-page').then((m) => m.ListaAutorizacaoOdontoPage),
  },
  {
    path: 'produtos/autorizacoes/parecer-auditoria',
    tenants: 'singular',
    registros: ['autorizacao'],
    semRegistros: '/produtos/autorizacoes/saudeSingular',
    // Must stay above the next entry. Both paths have three segments, so in reverse order
    // 'parecer-auditoria' would be taken for a value of `:produto`.
    loadComponent: () =>
      import('./cooperative/parecer/parecer-auditoria-page').then((m) => m.ParecerAuditoriaPage),
  },
  {
    path: 'produtos/autorizacoes/:produto',
    tenants: 'singular',
    // Also the target of the cooperative's fallbacks: '/produtos/autorizacoes/saudeSingular'
    // arrives here with `produto` set to 'saudeSingular'. Changing this path means changing those
    // `semRegistros` values too.
    loadComponent: () =>
      import('./cooperative/lista/autorizacoes-singular-page').then(
        (m) => m.AutorizacoesSingularPage,
      ),
  },
  {
    path: 'produtos/autorizacoes-detalhe',
    tenants: 'singular',
    registros: ['autorizacao', 'configuracoes'],
    semRegistros: '/produtos/autorizacoes/saudeSingular',
    // The fallback is a fixed path, so it leads to the 'saudeSingular' list whichever product the
    // member was looking at.
    loadComponent: () =>
      import('./cooperative/detalhe/autorizacao-detalhe-page').then(
        (m) => m.AutorizacaoDetalhePage,
      ),
  },
  {
    path: 'produtos/autorizacoes-documento',
    tenants: 'singular',
    registros: ['autorizacao', 'documentosPendentes'],
    semRegistros: '/produtos/autorizacoes/saudeSingular',
    // Needs the pending documents besides the authorisation itself.
    loadComponent: () =>
      import('./cooperative/documentos/anexar-documentos-autorizacao-singular-page').then(
        (m) => m.AnexarDocumentosAutorizacaoSingularPage,
      ),
  },
  {
    path: 'produtos/autorizacoes-filtro/:produto',
    tenants: 'singular',
    // The product travels in the path, so this page needs no records and no fallback.
    loadComponent: () =>
      import('./cooperative/filtro/filtro-autorizacoes-page').then((m) => m.FiltroAutorizacoesPage),
  },
  {
    path: 'produtos/autorizacoes-solicitar',
    tenants: 'singular',
    loadComponent: () =>
      import('./cooperative/solicitar/solicitar-autorizacao-singular-page').then(
        (m) => m.SolicitarAutorizacaoSingularPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes',
    tenants: 'seguradora',
    // This path is the beginning of the longer ones below but doesn't catch them: a route without
    // children matches only when no segments are left over.
    loadComponent: () =>
      import('./insurer/selecao-beneficiario/autorizacao-selecao-beneficiario-page').then(
        (m) => m.AutorizacaoSelecaoBeneficiarioPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/anexar-documentos-autorizacao',
    tenants: 'seguradora',
    registros: ['autorizacao'],
    semRegistros: '/produtos/saude-seguradora-autorizacoes/lista',
    // The fallback leads to the insurer's list, which has a requirement of its own.
    loadComponent: () =>
      import('./insurer/anexar-documentos/anexar-documentos-autorizacao-page').then(
        (m) => m.AnexarDocumentosAutorizacaoPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/autorizacoes-complementares/:autorizacao',
    tenants: 'seguradora',
    // Here `autorizacao` is a path parameter, whereas in neighbouring entries the same name stands
    // for a record.
    loadComponent: () =>
      import('./insurer/complementares/autorizacoes-complementares-page').then(
        (m) => m.AutorizacoesComplementaresPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/dependente-maior',
    tenants: ['seguradora', 'singular'],
    // Open to both tenants, although the path begins like the insurer's own routes.
    loadComponent: () =>
      import('./insurer/dependente-maior/bloqueio-dependente-maior-page').then(
        (m) => m.BloqueioDependenteMaiorPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/dependente-maior/:checkup',
    tenants: ['seguradora', 'singular'],
    // The same page again, because a path parameter can't be optional: one entry serves the
    // address without `checkup`, the other the address with it.
    loadComponent: () =>
      import('./insurer/dependente-maior/bloqueio-dependente-maior-page').then(
        (m) => m.BloqueioDependenteMaiorPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/detalhe-autorizacao',
    tenants: 'seguradora',
    registros: ['autorizacao', 'cpf'],
    semRegistros: '/produtos/saude-seguradora-autorizacoes/lista',
    // The authorisation alone isn't enough for this page; the CPF has to come with it.
    loadComponent: () =>
      import('./insurer/detalhe/detalhe-autorizacao-page').then((m) => m.DetalheAutorizacaoPage),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/lista',
    tenants: 'seguradora',
    registros: ['isAutenticationSuccess'],
    // Other insurer routes fall back to this one, but it names no fallback itself. Whoever is sent
    // here must still bring `isAutenticationSuccess`.
    loadComponent: () =>
      import('./insurer/lista/autorizacoes-page').then((m) => m.AutorizacoesPage),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/orientacao-biometria',
    tenants: 'seguradora',
    registros: ['autorizacao'],
    semRegistros: '/produtos/saude-seguradora-autorizacoes/lista',
    loadComponent: () =>
      import('./insurer/orientacao-biometria/orientacao-biometria-page').then(
        (m) => m.OrientacaoBiometriaPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/ouvidoria',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./insurer/ouvidoria/ouvidoria-autorizacoes-page').then(
        (m) => m.OuvidoriaAutorizacoesPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/solicitar',
    tenants: 'seguradora',
    registros: ['paciente'],
    // Depends on a `paciente` and, like the list, names no fallback.
    loadComponent: () =>
      import('./insurer/solicitar/solicitar-autorizacao-page').then(
        (m) => m.SolicitarAutorizacaoPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/solicitar/buscar-prestador',
    tenants: 'seguradora',
    guards: [
      () => import('./insurer/prestador/com-segurado-guard').then((m) => m.ComSeguradoGuard),
    ],
    // Guarded by itself: lying below 'solicitar' in the path doesn't pass on that entry's
    // requirements, since the routes are siblings in a flat list.
    loadComponent: () =>
      import('./insurer/prestador/buscar-prestador-autorizacao-page').then(
        (m) => m.BuscarPrestadorAutorizacaoPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/solicitar/selecionar-prestador',
    tenants: 'seguradora',
    guards: [
      () => import('./insurer/prestador/com-segurado-guard').then((m) => m.ComSeguradoGuard),
    ],
    // Repeats the guard of the search page, so opening this step directly is checked as well.
    loadComponent: () =>
      import('./insurer/prestador/selecionar-prestador-autorizacao-page').then(
        (m) => m.SelecionarPrestadorAutorizacaoPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/solicitarCovid',
    tenants: 'seguradora',
    // Segments are compared whole, so 'solicitarCovid' is separate from 'solicitar' and doesn't
    // share its need for a `paciente`.
    loadComponent: () =>
      import('./insurer/solicitar/solicitar-autorizacao-covid-page').then(
        (m) => m.SolicitarAutorizacaoCovidPage,
      ),
  },
];
