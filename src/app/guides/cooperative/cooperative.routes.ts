import type { Rota } from '../../core/navigation/rota';

export const guidesCooperativeRoutes: Rota[] = [
  { path: 'guia-medico/buscar-medicos', tenants: ['singular', 'faculdade'] },
  {
    path: 'guia-medico/detalhe-credenciado/:codigoCredenciado/endereco/:codigoEndereco/agendamento/:aceitaSolicitacaoAgendamento',
    tenants: ['singular', 'faculdade'],
    registros: ['credenciado'],
  },
  { path: 'guia-medico/favoritos', tenants: ['singular', 'faculdade'] },
  { path: 'guia-medico/home', tenants: ['singular', 'faculdade'] },
  { path: 'guia-medico/resultado-empty', tenants: ['singular', 'faculdade'] },
  { path: 'guia-medico/resultado-filtro', tenants: ['singular', 'faculdade'] },
  { path: 'guia-medico/resultados', tenants: ['singular', 'faculdade'] },
  { path: 'produtos/guia-medico-a2', redirectTo: 'guia-medico/home' },
  { path: 'produtos/vestra-buscar-endereco/:identificador' },
  { path: 'produtos/vestra-mais-proxima' },
  { path: 'produtos/vestra-mais-proximas' },
];
