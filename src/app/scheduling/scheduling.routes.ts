import type { Rota } from '../core/navigation/rota';

export const schedulingRoutes: Rota[] = [
  { path: 'produtos/saude-seguradora-agendamentos', tenants: 'seguradora' },
  {
    path: 'produtos/saude-seguradora-agendamentos/agenda',
    tenants: 'seguradora',
    registros: ['busca', 'agendamento'],
  },
  { path: 'produtos/saude-seguradora-agendamentos/agendamento-guia-medico', tenants: 'seguradora' },
  { path: 'produtos/saude-seguradora-agendamentos/buscar', tenants: 'seguradora' },
  { path: 'produtos/saude-seguradora-agendamentos/coleta-domiciliar', tenants: 'seguradora' },
  {
    path: 'produtos/saude-seguradora-agendamentos/confirmar',
    tenants: 'seguradora',
    registros: ['carteira', 'profissional', 'local', 'paciente', 'criterios', 'horario'],
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/confirmar-presenca',
    tenants: 'seguradora',
    registros: ['agendamento'],
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/detalhes',
    tenants: 'seguradora',
    registros: ['agendamento'],
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/resultado',
    tenants: 'seguradora',
    registros: ['busca'],
  },
  {
    path: 'produtos/saude-seguradora-agendamentos/tipo-agendamento',
    tenants: 'seguradora',
    registros: ['paciente'],
  },
];
