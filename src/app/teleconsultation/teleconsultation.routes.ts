import type { Rota } from '../core/navigation/rota';

export const teleconsultationRoutes: Rota[] = [
  { path: 'jitsi' },
  { path: 'produtos/saude-seguradora-atendimento-medico', tenants: 'seguradora' },
  { path: 'produtos/saude-seguradora-atendimento-medico/historico', tenants: 'seguradora' },
  {
    path: 'produtos/saude-seguradora-atendimento-medico/selecao-beneficiarios',
    tenants: 'seguradora',
    registros: ['secao'],
  },
  {
    path: 'produtos/saude-singular-teleconsulta',
    redirectTo: 'produtos/saude-singular-teleconsulta/historico',
  },
  { path: 'produtos/saude-singular-teleconsulta/ajuda', tenants: 'singular' },
  { path: 'produtos/saude-singular-teleconsulta/confirmacao', tenants: 'singular' },
  { path: 'produtos/saude-singular-teleconsulta/detalhe', tenants: 'singular' },
  { path: 'produtos/saude-singular-teleconsulta/formulario-solicitacao', tenants: 'singular' },
  { path: 'produtos/saude-singular-teleconsulta/historico', tenants: 'singular' },
  { path: 'produtos/saude-singular-teleconsulta/questionario', tenants: 'singular' },
  { path: 'produtos/saude-singular-teleconsulta/selecao-agenda', tenants: 'singular' },
  { path: 'produtos/saude-singular-teleconsulta/selecao-medico', tenants: 'singular' },
  { path: 'produtos/saude-singular-teleconsulta/selecao-unidade', tenants: 'singular' },
  { path: 'produtos/saude-singular-teleconsulta/solicitar', tenants: 'singular' },
  { path: 'produtos/saude-singular-teleconsulta/termo-consentimento', tenants: 'singular' },
  { path: 'produtos/saude-singular-teleconsulta/tipo-solicitacao', tenants: 'singular' },
  { path: 'professional/teleconsulta', redirectTo: 'professional/teleconsulta/historico' },
  { path: 'professional/teleconsulta/ajuda', tenants: ['seguradora', 'singular'] },
  {
    path: 'professional/teleconsulta/detalhe',
    tenants: ['seguradora', 'singular'],
    registros: ['consulta'],
  },
  { path: 'professional/teleconsulta/formulario-solicitacao', tenants: ['seguradora', 'singular'] },
  { path: 'professional/teleconsulta/historico', tenants: ['seguradora', 'singular'] },
  { path: 'selecao-tipo-consulta', aberta: true },
];
