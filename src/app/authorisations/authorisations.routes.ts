import type { Rota } from '../core/navigation/rota';

export const authorisationsRoutes: Rota[] = [
  { path: 'produtos/autorizacao-odonto', tenants: 'seguradora' },
  { path: 'produtos/autorizacao-odonto/lista-autorizacao', tenants: 'seguradora' },
  {
    path: 'produtos/autorizacoes/parecer-auditoria',
    tenants: 'singular',
    registros: ['autorizacao', 'configuracoes'],
  },
  { path: 'produtos/autorizacoes/:produto', tenants: 'singular' },
  {
    path: 'produtos/autorizacoes-detalhe',
    tenants: 'singular',
    registros: ['produto', 'numeroCarteira', 'numeroGuiaOperadora', 'autorizacao'],
  },
  {
    path: 'produtos/autorizacoes-documento',
    tenants: 'singular',
    registros: [
      'produto',
      'configuracoes',
      'documentosPendentes',
      'codigoSolicitacao',
      'numeroCarteira',
    ],
  },
  { path: 'produtos/autorizacoes-filtro/:produto', tenants: 'singular' },
  { path: 'produtos/autorizacoes-solicitar', tenants: 'singular' },
  { path: 'produtos/saude-seguradora-autorizacoes', tenants: 'dezeviz' },
  {
    path: 'produtos/saude-seguradora-autorizacoes/anexar-documentos-autorizacao',
    tenants: 'dezeviz',
    registros: ['autorizacao'],
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/autorizacoes-complementares/:autorizacao',
    tenants: 'dezeviz',
  },
  { path: 'produtos/saude-seguradora-autorizacoes/dependente-maior', tenants: 'seguradora' },
  {
    path: 'produtos/saude-seguradora-autorizacoes/dependente-maior/:checkup',
    tenants: 'seguradora',
  },
  {
    path: 'produtos/saude-seguradora-autorizacoes/detalhe-autorizacao',
    tenants: 'dezeviz',
    registros: ['autorizacao', 'cpf'],
  },
  { path: 'produtos/saude-seguradora-autorizacoes/lista', tenants: 'dezeviz' },
  {
    path: 'produtos/saude-seguradora-autorizacoes/orientacao-biometria',
    tenants: 'dezeviz',
    registros: ['autorizacao'],
  },
  { path: 'produtos/saude-seguradora-autorizacoes/ouvidoria', tenants: 'dezeviz' },
  { path: 'produtos/saude-seguradora-autorizacoes/solicitar', tenants: 'dezeviz' },
  { path: 'produtos/saude-seguradora-autorizacoes/solicitar/buscar-prestador', tenants: 'dezeviz' },
  {
    path: 'produtos/saude-seguradora-autorizacoes/solicitar/selecionar-prestador',
    tenants: 'dezeviz',
  },
  { path: 'produtos/saude-seguradora-autorizacoes/solicitarCovid', tenants: 'dezeviz' },
];
