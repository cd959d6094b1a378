import type { Rota } from '#core/navigation/rota';

const emCurso = () =>
  import('./cooperative/agendamento/agendamento-em-curso-guard').then(
    (m) => m.AgendamentoEmCursoGuard,
  );

/** Pages that the insurer's guide has and this guide doesn't. Their URLs lead to this guide's home. */
const semPagina = [
  'busca-endereco',
  'login',
  'planos-atendidos',
  'planos-segurado',
  'planos-visitante',
  'qualificacao',
  'tipo-estabelecimento',
];

export const guidesDentalRegionalRoutes: Rota[] = [
  { path: 'guia-medico-corvina', redirectTo: 'guia-medico-corvina/home' },
  ...semPagina.map((nome): Rota => ({
    path: `guia-medico-corvina/${nome}`,
    tenants: 'singular',
    redirectTo: 'guia-medico-corvina/home',
  })),
  {
    path: 'guia-medico-corvina/agendamento-corvina',
    tenants: 'singular',
    guards: [emCurso],
    data: { precisa: 'prestador' },
    loadComponent: () =>
      import('./cooperative/agendamento/agendamento-corvina-page').then(
        (m) => m.AgendamentoCorvinaPage,
      ),
  },
  {
    path: 'guia-medico-corvina/agendamento-corvina-confirmacao',
    tenants: 'singular',
    guards: [emCurso],
    data: { precisa: 'escolha' },
    loadComponent: () =>
      import('./cooperative/agendamento/agendamento-corvina-confirmacao-page').then(
        (m) => m.AgendamentoCorvinaConfirmacaoPage,
      ),
  },
  {
    path: 'guia-medico-corvina/agendamento-corvina-confirmado',
    tenants: 'singular',
    guards: [emCurso],
    data: { precisa: 'escolha' },
    loadComponent: () =>
      import('./cooperative/agendamento/agendamento-corvina-confirmado-page').then(
        (m) => m.AgendamentoCorvinaConfirmadoPage,
      ),
  },
  {
    path: 'guia-medico-corvina/busca',
    tenants: 'singular',
    loadComponent: () =>
      import('./cooperative/busca/busca-corvina-page').then((m) => m.BuscaCorvinaPage),
  },
  {
    path: 'guia-medico-corvina/detalhe',
    tenants: 'singular',
    registros: ['detalheSelecionado'],
    semRegistros: '/guia-medico-corvina/busca',
    loadComponent: () =>
      import('./cooperative/detalhe/busca-detalhe-corvina-page').then(
        (m) => m.BuscaDetalheCorvinaPage,
      ),
  },
  {
    path: 'guia-medico-corvina/home',
    tenants: 'singular',
    loadComponent: () =>
      import('./cooperative/bem-vindos/bem-vindos-page').then((m) => m.BemVindosPage),
  },
  {
    path: 'guia-medico-corvina/movimentacoes-prestadores',
    tenants: 'singular',
    loadComponent: () =>
      import('./cooperative/movimentacoes/movimentacoes-prestadores-page').then(
        (m) => m.MovimentacoesPrestadoresPage,
      ),
  },
  {
    path: 'guia-medico-corvina/resultados',
    tenants: 'singular',
    loadComponent: () =>
      import('./cooperative/resultados/busca-resultados-corvina-page').then(
        (m) => m.BuscaResultadosCorvinaPage,
      ),
  },
  {
    path: 'guia-odonto/busca',
    loadComponent: () =>
      import('./dental/buscar-prestadores/buscar-prestadores-page').then(
        (m) => m.BuscarPrestadoresPage,
      ),
  },
  {
    path: 'guia-odonto/detalhes',
    registros: ['prestador'],
    semRegistros: '/guia-odonto/home',
    loadComponent: () =>
      import('./dental/detalhes/detalhes-prestador-page').then((m) => m.DetalhesPrestadorPage),
  },
  {
    path: 'guia-odonto/home',
    loadComponent: () =>
      import('./dental/home/home-guia-odonto-page').then((m) => m.HomeGuiaOdontoPage),
  },
  {
    path: 'guia-odonto/localizacao',
    registros: ['prestador'],
    semRegistros: '/guia-odonto/home',
    loadComponent: () =>
      import('./dental/localizacao/localizacao-prestador-page').then(
        (m) => m.LocalizacaoPrestadorPage,
      ),
  },
  {
    path: 'guia-odonto/reportar-problema',
    registros: ['prestador'],
    semRegistros: '/guia-odonto/home',
    loadComponent: () =>
      import('./dental/reportar-problema/reportar-problema-page').then(
        (m) => m.ReportarProblemaPage,
      ),
  },
  {
    path: 'guia-odonto/resultado',
    loadComponent: () =>
      import('./dental/resultado/resultado-busca-prestadores-page').then(
        (m) => m.ResultadoBuscaPrestadoresPage,
      ),
  },
  {
    path: 'guia-odonto/resultado/:exibirFavoritos',
    loadComponent: () =>
      import('./dental/resultado/resultado-busca-prestadores-page').then(
        (m) => m.ResultadoBuscaPrestadoresPage,
      ),
  },
];
