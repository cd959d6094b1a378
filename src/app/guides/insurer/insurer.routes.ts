import type { Rota } from '../../core/navigation/rota';

export const guidesInsurerRoutes: Rota[] = [
  { path: 'guia-medico-dezeviz', pathMatch: 'prefix', redirectTo: 'guia-medico-seguros' },
  { path: 'guia-medico-seguros', redirectTo: 'guia-medico-seguros/home' },
  { path: 'guia-medico-seguros/busca', tenants: 'seguradora' },
  { path: 'guia-medico-seguros/busca-endereco', tenants: 'seguradora' },
  { path: 'guia-medico-seguros/busca-especialidade-procedimentos', tenants: 'seguradora' },
  { path: 'guia-medico-seguros/detalhe', tenants: 'seguradora', registros: ['detalheSelecionado'] },
  { path: 'guia-medico-seguros/favoritos', tenants: 'seguradora' },
  { path: 'guia-medico-seguros/home', tenants: 'seguradora' },
  { path: 'guia-medico-seguros/login', tenants: 'seguradora' },
  {
    path: 'guia-medico-seguros/planos-atendidos',
    tenants: 'seguradora',
    registros: ['termoBuscado'],
  },
  { path: 'guia-medico-seguros/planos-segurado', tenants: 'seguradora' },
  { path: 'guia-medico-seguros/planos-visitante', tenants: 'seguradora' },
  { path: 'guia-medico-seguros/qualificacao', tenants: 'seguradora' },
  { path: 'guia-medico-seguros/resultado', tenants: 'seguradora' },
  { path: 'guia-medico-seguros/resultados', tenants: 'seguradora' },
  { path: 'guia-medico-seguros/tipo-estabelecimento', tenants: 'seguradora' },
  { path: 'guia-medico-seguros-old/agendamento-online', tenants: 'dezeviz' },
  { path: 'guia-medico-seguros-old/confirmar-agendamento-online', tenants: 'dezeviz' },
  { path: 'guia-medico-seguros-old/detalhes', tenants: 'dezeviz' },
  { path: 'guia-medico-seguros-old/favoritos', tenants: 'dezeviz' },
  { path: 'guia-medico-seguros-old/guia-parametros', tenants: 'dezeviz' },
  { path: 'guia-medico-seguros-old/guia-resultados', tenants: 'dezeviz' },
  { path: 'guia-medico-seguros-old/home', tenants: 'dezeviz' },
  { path: 'guia-medico-seguros-old/medico-familia', tenants: 'dezeviz' },
  { path: 'guia-medico-seguros-old/minhas-consultas', tenants: 'dezeviz' },
  {
    path: 'guia-odonto/busca-endereco',
    tenants: 'seguradora',
    loadComponent: () =>
      import('../../ui/overlays/gmsv2-busca-endereco/gmsv2-busca-endereco-component').then(
        (m) => m.Gmsv2BuscaEnderecoComponent,
      ),
  },
];
