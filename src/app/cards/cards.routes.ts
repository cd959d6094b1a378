/*
 * Maps the card addresses to pages that are loaded only when a route is opened. Dental, health and
 * life cards of the insurer's kind share two pages, and `data.linha` tells which line a route
 * stands for. The remaining routes each load a page of their own.
 */
import type { Rota } from '#core/navigation/rota';

/**
 * Shared by five routes, whose parameters differ: a life card adds a proposta and, in one form, a
 * certificado before the numero.
 */
const carteira = () =>
  import('./insurer/carteira/carteira-seguradora-page').then((m) => m.CarteiraSeguradoraPage);
const carteiras = () =>
  import('./insurer/carteiras/carteiras-seguradora-page').then((m) => m.CarteirasSeguradoraPage);

/**
 * The two life card paths can't be confused whatever their order, because one takes three
 * parameters and the other two.
 */
export const cardsRoutes: Rota[] = [
  {
    path: 'produtos/odonto-carteira/:numero',
    tenants: ['seguradora', 'singular'],
    frequente: true,
    data: { linha: 'odonto' },
    loadComponent: carteira,
  },
  {
    path: 'produtos/odonto-carteiras',
    tenants: ['seguradora', 'singular'],
    data: { linha: 'odonto' },
    loadComponent: carteiras,
  },
  {
    path: 'produtos/saude-seguradora-carteira/:numero',
    tenants: 'seguradora',
    frequente: true,
    data: { linha: 'saude' },
    loadComponent: carteira,
  },
  {
    path: 'produtos/saude-seguradora-carteiras',
    tenants: 'seguradora',
    data: { linha: 'saude' },
    loadComponent: carteiras,
  },
  {
    path: 'produtos/saude-singular-carteira/:numeroCarteira',
    tenants: 'singular',
    // The parameter here is `numeroCarteira`, not `numero` as on the shared page, so links and
    // pages must use the matching name.
    loadComponent: () =>
      import('./cooperative/saude-singular-carteira/saude-singular-carteira-page').then(
        (m) => m.SaudeSingularCarteiraPage,
      ),
  },
  {
    path: 'produtos/saude-singular-carteira-brasil/:numeroCarteira',
    tenants: 'singular',
    frequente: true,
    // Angular compares whole segments, so the shorter 'saude-singular-carteira' path doesn't catch
    // this address.
    loadComponent: () =>
      import('./cooperative/saude-singular-carteira-brasil/saude-singular-carteira-brasil-page').then(
        (m) => m.SaudeSingularCarteiraBrasilPage,
      ),
  },
  {
    path: 'produtos/segunda-via-cartao-fisico',
    tenants: 'singular',
    loadComponent: () =>
      import('./segunda-via-cartao-fisico/segunda-via-cartao-fisico-page').then(
        (m) => m.SegundaViaCartaoFisicoPage,
      ),
  },
  {
    path: 'produtos/selecionar-produto-carteira',
    frequente: true,
    // The one route in this list that names no tenants.
    loadComponent: () =>
      import('./selecionar-produto-carteira/selecionar-produto-carteira-page').then(
        (m) => m.SelecionarProdutoCarteiraPage,
      ),
  },
  {
    path: 'produtos/vida-carteira/:certificado/:proposta/:numero',
    tenants: 'seguradora',
    data: { linha: 'vida' },
    loadComponent: carteira,
  },
  {
    path: 'produtos/vida-carteira/:proposta/:numero',
    tenants: 'seguradora',
    data: { linha: 'vida' },
    loadComponent: carteira,
  },
  {
    path: 'professional/cartao-cooperado',
    tenants: ['seguradora', 'singular'],
    loadComponent: () =>
      import('./cartao-cooperado/cartao-cooperado-page').then((m) => m.CartaoCooperadoPage),
  },
];
