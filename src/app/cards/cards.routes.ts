import type { Rota } from '../core/navigation/rota';

export const cardsRoutes: Rota[] = [
  { path: 'produtos/odonto-carteira/:numeroCarteira', tenants: 'seguradora' },
  { path: 'produtos/odonto-carteiras', tenants: 'seguradora' },
  { path: 'produtos/saude-seguradora-carteira/:numero', tenants: 'dezeviz' },
  { path: 'produtos/saude-seguradora-carteiras', tenants: 'dezeviz' },
  { path: 'produtos/saude-singular-carteira/:numeroCarteira', tenants: 'singular' },
  { path: 'produtos/saude-singular-carteira-brasil/:numeroCarteira', tenants: 'singular' },
  { path: 'produtos/segunda-via-cartao-fisico', tenants: 'singular' },
  { path: 'produtos/selecionar-produto-carteira' },
  { path: 'produtos/vida-carteira/:certificado/:proposta/:numero', tenants: 'seguradora' },
  { path: 'professional/cartao-cooperado', tenants: ['seguradora', 'singular'] },
];
