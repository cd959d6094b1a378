import type { Rota } from '../core/navigation/rota';

export const pensionLifeRoutes: Rota[] = [
  { path: 'produtos/previdencia', tenants: 'dezeviz' },
  { path: 'produtos/previdencia-aporte/:numeroProposta', tenants: 'dezeviz' },
  { path: 'produtos/previdencia-aporte-multifundos/:numeroProposta', tenants: 'dezeviz' },
  { path: 'produtos/previdencia-detalhes', tenants: 'dezeviz', registros: ['dados'] },
  {
    path: 'produtos/previdencia-detalhes/:numeroProposta',
    tenants: 'dezeviz',
    registros: ['dados'],
  },
  { path: 'produtos/previdencia-extrato/:numero', tenants: 'dezeviz' },
  { path: 'produtos/previdencia-historico-resgate', tenants: 'dezeviz', registros: ['dados'] },
  { path: 'produtos/previdencia-historico-resgate/:numeroPedido', tenants: 'dezeviz' },
  {
    path: 'produtos/previdencia-resgate/:numeroProposta',
    tenants: 'dezeviz',
    registros: ['detalheProposta', 'resgatePayload', 'resgateTipo', 'regimeTributacao'],
  },
  { path: 'produtos/previdencia-simulador-resgate/:numero', tenants: 'dezeviz' },
  { path: 'produtos/vida', tenants: 'dezeviz' },
  { path: 'produtos/vida-detalhes/:apolice/:proposta', tenants: 'dezeviz' },
];
