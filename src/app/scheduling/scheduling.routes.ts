import type { Rota } from '#core/navigation/rota';

const semRegistros = '/produtos/saude-seguradora-agendamentos';

export const schedulingRoutes: Rota[] = [
  {
    path: 'produtos/saude-seguradora-agendamentos',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./historico-agendamentos/historico-agendamentos-page').then(
        (m) => m.HistoricoAgendamentosPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/tipo-agendamento',
    tenants: 'seguradora',
    registros: ['paciente'],
    loadComponent: () =>
      import('./tipo-agendamento/tipo-agendamento-page').then((m) => m.TipoAgendamentoPage),
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/detalhes',
    tenants: 'seguradora',
    registros: ['agendamento'],
    semRegistros,
    loadComponent: () =>
      import('./detalhes-agendamento/detalhes-agendamento-page').then(
        (m) => m.DetalhesAgendamentoPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/confirmar-presenca',
    tenants: 'seguradora',
    registros: ['agendamento'],
    semRegistros,
    loadComponent: () =>
      import('./confirmar-presenca-agendamento/confirmar-presenca-agendamento-page').then(
        (m) => m.ConfirmarPresencaAgendamentoPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/buscar',
    tenants: 'seguradora',
    registros: ['paciente'],
    loadComponent: () =>
      import('./buscar-prestadores-agendamento/buscar-prestadores-agendamento-page').then(
        (m) => m.BuscarPrestadoresAgendamentoPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/resultado',
    tenants: 'seguradora',
    registros: ['busca', 'para'],
    semRegistros,
    loadComponent: () =>
      import('./resultado-busca-prestadores-agendamento/resultado-busca-prestadores-agendamento-page').then(
        (m) => m.ResultadoBuscaPrestadoresAgendamentoPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/agenda',
    tenants: 'seguradora',
    registros: ['busca', 'agendamento'],
    semRegistros,
    loadComponent: () =>
      import('./agenda-prestador/agenda-prestador-page').then((m) => m.AgendaPrestadorPage),
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/confirmar',
    tenants: 'seguradora',
    registros: ['marcacao', 'agendamentoASerCancelado'],
    semRegistros,
    loadComponent: () =>
      import('./confirmar-agendamento/confirmar-agendamento-page').then(
        (m) => m.ConfirmarAgendamentoPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/agendamento-guia-medico',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./agendamento-guia-medico/agendamento-guia-medico-page').then(
        (m) => m.AgendamentoGuiaMedicoPage,
      ),
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/coleta-domiciliar',
    tenants: 'seguradora',
    registros: ['paciente'],
    loadComponent: () =>
      import('./coleta-domiciliar/coleta-domiciliar-page').then((m) => m.ColetaDomiciliarPage),
  },
];
