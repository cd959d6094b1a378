import type { Rota } from '#core/navigation/rota';

const solicitacao = () =>
  import('./solicitacoes/solicitacao-sinistro-kovat-page').then(
    (m) => m.SolicitacaoSinistroKovatPage,
  );

export const claimsRoutes: Rota[] = [
  {
    path: 'produtos/vida-kovat/sinistros',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./sinistros/sinistros-kovat-page').then((m) => m.SinistrosKovatPage),
  },
  {
    path: 'produtos/vida-kovat/comunicar-sinistro',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./comunicar/comunicar-sinistro-kovat-page').then((m) => m.ComunicarSinistroKovatPage),
  },
  {
    path: 'produtos/vida-kovat/comunicar-sinistro/pep',
    tenants: 'seguradora',
    registros: ['dataAfastamento'],
    semRegistros: '/produtos/vida-kovat/comunicar-sinistro',
    loadComponent: () =>
      import('./comunicar/comunicar-pep-sinistro-kovat-page').then(
        (m) => m.ComunicarPepSinistroKovatPage,
      ),
  },
  {
    path: 'produtos/vida-kovat/comunicar-sinistro/relacionamento-pep',
    tenants: 'seguradora',
    registros: ['dataAfastamento'],
    semRegistros: '/produtos/vida-kovat/comunicar-sinistro',
    loadComponent: () =>
      import('./comunicar/comunicar-relacionamento-pep-sinistro-kovat-page').then(
        (m) => m.ComunicarRelacionamentoPepSinistroKovatPage,
      ),
  },
  {
    path: 'produtos/vida-kovat/historico-pagamentos-sinistro',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./pagamentos/historico-pagamentos-sinistro-kovat-page').then(
        (m) => m.HistoricoPagamentosSinistroKovatPage,
      ),
  },
  {
    path: 'produtos/vida-kovat/cancelar-pagamentos-sinistro',
    tenants: 'seguradora',
    data: { solicitacao: 'cancelamentopagamentos' },
    loadComponent: solicitacao,
  },
  {
    path: 'produtos/vida-kovat/resolver-pendencia-sinistro',
    tenants: 'seguradora',
    data: { solicitacao: 'solucaopendencia' },
    loadComponent: solicitacao,
  },
  {
    path: 'produtos/vida-kovat/solicitar-junta-medica-sinistro',
    tenants: 'seguradora',
    data: { solicitacao: 'juntamedica' },
    loadComponent: solicitacao,
  },
  {
    path: 'produtos/vida-kovat/solicitar-prorrogacao-sinistro',
    tenants: 'seguradora',
    data: { solicitacao: 'prorrogacao' },
    loadComponent: solicitacao,
  },
  {
    path: 'produtos/vida-kovat/solicitar-reanalise-sinistro',
    tenants: 'seguradora',
    data: { solicitacao: 'reanalise' },
    loadComponent: solicitacao,
  },
  {
    path: 'produtos/vida-recebimentos-sinistro',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./recibos/recibo-sinistro-vida-page').then((m) => m.ReciboSinistroVidaPage),
  },
  {
    path: 'produtos/comunicar-sinistro-vida',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./aviso/comunicar-sinistro-vida-page').then((m) => m.ComunicarSinistroVidaPage),
  },
  {
    path: 'produtos/comunicar-sinistro-ramos-elementares',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./aviso/comunicar-sinistro-ramos-elementares-page').then(
        (m) => m.ComunicarSinistroRamosElementaresPage,
      ),
  },
  {
    path: 'produtos/comunicar-sinistro-acao-judicial',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./aviso/comunicar-sinistro-acao-judicial-page').then(
        (m) => m.ComunicarSinistroAcaoJudicialPage,
      ),
  },
];
