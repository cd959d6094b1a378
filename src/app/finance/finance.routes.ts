/*
 * Ties the paths of the finance area to their pages, each loaded only when its route is opened.
 * Beside the usual router fields, entries carry `tenants`, the `registros` that a page takes from
 * navigation state, and in `semRegistros` the path of an earlier page. Entries that differ only in
 * their path are built by `em`, and the exam cost pages by `calculoDeCoparticipacao`. Both are
 * function declarations, so the array can call them although they stand below it.
 */
import type { Rota } from '#core/navigation/rota';

export const financeRoutes: Rota[] = [
  // Invoices
  ...em(['novo-financeiro', 'produtos/financeiro'], {
    tenants: 'seguradora',
    // The import stands inside a function, so the page's code is fetched on the first visit and
    // not with this table. Its path must stay a literal for the bundler to find it, and `then`
    // picks the named export. The same holds for the other pages.
    loadComponent: () =>
      import('./invoices/novo-financeiro/novo-financeiro-page').then((m) => m.NovoFinanceiroPage),
  }),
  {
    path: 'produtos/odonto-gestao-financeira',
    tenants: ['seguradora', 'singular'],
    data: { linha: 'odonto' },
    // The same page also serves the health path below. Only `data.linha` tells the two apart, and
    // this entry lists one more tenant.
    loadComponent: () =>
      import('./invoices/faturas-do-cartao/faturas-do-cartao-page').then(
        (m) => m.FaturasDoCartaoPage,
      ),
  },
  {
    path: 'produtos/saude-gestao-financeira',
    tenants: 'seguradora',
    data: { linha: 'saude' },
    // Must keep `linha` as 'saude': the page is shared with the dental path above.
    loadComponent: () =>
      import('./invoices/faturas-do-cartao/faturas-do-cartao-page').then(
        (m) => m.FaturasDoCartaoPage,
      ),
  },
  {
    path: 'produtos/gestao-financeira/:filtro',
    tenants: 'singular',
    // The filter is a required part of the path: without a last segment this entry does not match.
    loadComponent: () =>
      import('./invoices/minhas-faturas/minhas-faturas-page').then((m) => m.MinhasFaturasPage),
  },
  {
    path: 'produtos/fatura-digital',
    tenants: 'singular',
    loadComponent: () =>
      import('./invoices/fatura-digital/fatura-digital-page').then((m) => m.FaturaDigitalPage),
  },
  {
    path: 'produtos/cadastro-fatura-digital',
    tenants: 'singular',
    loadComponent: () =>
      import('./invoices/cadastro-fatura-digital/cadastro-fatura-digital-page').then(
        (m) => m.CadastroFaturaDigitalPage,
      ),
  },
  {
    path: 'produtos/historico-pagamentos/:ramo',
    // Has no `tenants`, unlike its neighbours, so the entry itself names no restriction.
    loadComponent: () =>
      import('./invoices/historico-pagamento/historico-pagamento-page').then(
        (m) => m.HistoricoPagamentoPage,
      ),
  },

  // Payment methods
  {
    path: 'produtos/odonto-gestao-financeira/alterar-fatura',
    tenants: ['seguradora', 'singular'],
    // Shares its beginning with the dental invoices path and has the same tenants. Keep the two in
    // step if the path or the tenants change.
    loadComponent: () =>
      import('./payment-method/alterar-forma-pagamento/alterar-forma-pagamento-page').then(
        (m) => m.AlterarFormaPagamentoPage,
      ),
  },
  {
    path: 'produtos/adicionar-metodo-pagamento',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./payment-method/adicionar-metodo/adicionar-metodo-page').then(
        (m) => m.AdicionarMetodoPage,
      ),
  },
  // Credit cards and bank accounts have no pages of their own: the member changes them with the payment method
  // of a contract.
  ...em(
    ['produtos/editar-cartao-credito', 'produtos/editar-debito', 'produtos/ver-cartao-credito'],
    { tenants: 'seguradora', redirectTo: 'produtos/financeiro' },
  ),

  // Statements
  ...em(['produtos/relatorios', 'produtos/relatorios/:ramo'], {
    // The router has no optional parameters, so the page is listed twice, with and without `ramo`.
    loadComponent: () =>
      import('./statements/relatorios/relatorios-page').then((m) => m.RelatoriosPage),
  }),
  ...em(['produtos/relatorio-informe-valores', 'produtos/relatorio-informe-valores/:ramo'], {
    tenants: 'seguradora',
    data: {
      informe: 'rendimentos',
      titulo: 'Informe de rendimentos',
      orientacao: 'Utilize os parâmetros abaixo para gerar o informe de rendimentos.',
      codigos: ['1', '2', '5'],
    },
    // This page serves two kinds of report, and `data` decides which: `informe`, the texts and the
    // list of `codigos`. The entry for 'quitacao' below loads the same page with other values, so
    // a change to the page affects both.
    loadComponent: () =>
      import('./statements/relatorio-informe/relatorio-informe-page').then(
        (m) => m.RelatorioInformePage,
      ),
  }),
  {
    path: 'produtos/relatorio-informe-valores-selecao',
    tenants: 'seguradora',
    registros: ['ramo', 'ano', 'carteirinha'],
    semRegistros: '/produtos/relatorio-informe-valores',
    // The page depends on three values from navigation state. The path in `semRegistros` is the
    // form without `ramo`, which exists because the income report is listed under two paths.
    loadComponent: () =>
      import('./statements/documentos-do-ano/informe-valores-selecao-page').then(
        (m) => m.InformeValoresSelecaoPage,
      ),
  },
  {
    path: 'produtos/relatorio-informe-rendimento/:ramo',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./statements/relatorio-informe-rendimento/relatorio-informe-rendimento-page').then(
        (m) => m.RelatorioInformeRendimentoPage,
      ),
  },
  {
    path: 'produtos/relatorio-informe-quitacao/:ramo',
    tenants: 'seguradora',
    data: {
      informe: 'quitacao',
      titulo: 'Informe de quitação',
      orientacao: 'Utilize os parâmetros abaixo para gerar o informe de quitação.',
      codigos: ['1', '2', '3', '4'],
    },
    // Same page as for the income report, with its own texts and codes. Here `ramo` is a required
    // segment, as there is no second path without it.
    loadComponent: () =>
      import('./statements/relatorio-informe/relatorio-informe-page').then(
        (m) => m.RelatorioInformePage,
      ),
  },
  {
    path: 'produtos/relatorio-informe-quitacao-selecao',
    tenants: 'seguradora',
    registros: ['ramo', 'ano', 'numero'],
    semRegistros: '/produtos/relatorio-informe-quitacao/null',
    // The third value is `numero`, where the income counterpart has `carteirinha`. The path in
    // `semRegistros` ends in the literal 'null' because its route needs a segment for `ramo`, and
    // the page there receives that text as the parameter.
    loadComponent: () =>
      import('./statements/documentos-do-ano/informe-quitacao-selecao-page').then(
        (m) => m.InformeQuitacaoSelecaoPage,
      ),
  },
  {
    path: 'produtos/relatorio-utilizacao-coparticipacao/:produto',
    tenants: 'seguradora',
    loadComponent: () =>
      import('./statements/relatorio-utilizacao-coparticipacao/relatorio-utilizacao-coparticipacao-page').then(
        (m) => m.RelatorioUtilizacaoCoparticipacaoPage,
      ),
  },
  {
    path: 'produtos/relatorio-extrato-IRPF/:ramo',
    tenants: 'singular',
    loadComponent: () =>
      import('./statements/relatorio-extrato-irpf/relatorio-extrato-irpf-page').then(
        (m) => m.RelatorioExtratoIrpfPage,
      ),
  },
  {
    path: 'produtos/informe-rendimentos/:filtro',
    // The parameter is called `filtro` here and not `ramo` as in most statements. The name matters
    // to the page that reads it.
    loadComponent: () =>
      import('./statements/info-rendimento/info-rendimento-page').then((m) => m.InfoRendimentoPage),
  },

  // Co-payment and utilisation
  ...em(
    [
      'produtos/relatorio-extrato-coparticipacao',
      'produtos/relatorio-extrato-coparticipacao/:ramo',
    ],
    {
      tenants: 'singular',
      // Listed with and without `ramo`, since a path with a parameter does not match when the
      // segment is absent.
      loadComponent: () =>
        import('./copayment/extrato/relatorio-extrato-coparticipacao-page').then(
          (m) => m.RelatorioExtratoCoparticipacaoPage,
        ),
    },
  ),
  ...em(
    ['produtos/relatorio-historico-utilizacao', 'produtos/relatorio-historico-utilizacao/:ramo'],
    {
      tenants: 'singular',
      loadComponent: () =>
        import('./utilisation/historico/relatorio-historico-utilizacao-page').then(
          (m) => m.RelatorioHistoricoUtilizacaoPage,
        ),
    },
  ),
  {
    path: 'produtos/filtro-historico-utilizacao/:produto',
    // The parameter is `produto` here, while the history page above takes `ramo`. The entry has no
    // `tenants` either.
    loadComponent: () =>
      import('./utilisation/filtro/filtro-historico-utilizacao-page').then(
        (m) => m.FiltroHistoricoUtilizacaoPage,
      ),
  },
  {
    path: 'produtos/isencao-coparticipacao',
    tenants: 'singular',
    registros: ['solicitada'],
    // Has `registros` but no `semRegistros`: `solicitada` is an optional input, filled only on the
    // way back from the form. Opening the list without it is the normal case.
    loadComponent: () =>
      import('./copayment/isencao/isencao-coparticipacao-page').then(
        (m) => m.IsencaoCoparticipacaoPage,
      ),
  },
  {
    path: 'produtos/isencao-coparticipacao/detalhar',
    tenants: 'singular',
    registros: ['coparticipacao', 'nomeBeneficiario'],
    semRegistros: '/produtos/isencao-coparticipacao',
    // Both names are required inputs of the page, which cannot render without them. They must
    // equal the keys that the list page puts into the state.
    loadComponent: () =>
      import('./copayment/isencao/detalhar-isencao-coparticipacao-page').then(
        (m) => m.DetalharIsencaoCoparticipacaoPage,
      ),
  },
  {
    path: 'produtos/isencao-coparticipacao/solicitar',
    tenants: 'singular',
    registros: ['beneficiario'],
    semRegistros: '/produtos/isencao-coparticipacao',
    // The person is a required input and supplies the card number of the request, so the list page
    // is named as the place to start from.
    loadComponent: () =>
      import('./copayment/isencao/solicitar-isencao-coparticipacao-page').then(
        (m) => m.SolicitarIsencaoCoparticipacaoPage,
      ),
  },
  ...calculoDeCoparticipacao('produtos/coparticipacao'),
  ...calculoDeCoparticipacao('produtos/selecao-exames'),
];

/** The same page under several paths. */
function em(paths: string[], rota: Omit<Rota, 'path'>): Rota[] {
  // Yields one route per path, in the given order: two paths give two routes with the same fields.
  // The copy is shallow, so the routes share one `data` object. `Omit` keeps a `path` out of the
  // common part, where the spread would overwrite the one from the list.
  return paths.map((path) => ({ path, ...rota }));
}

/** The pages that show what exams will cost the member. Both paths of these pages are in use. */
function calculoDeCoparticipacao(inicio: string): Rota[] {
  // `inicio` comes without a leading slash, as route paths need it, and the slash is added for
  // `semRegistros`. With 'produtos/coparticipacao' the result page gets the path
  // 'produtos/coparticipacao/resultado' and refers to '/produtos/coparticipacao/busca'. Each
  // family of pages therefore refers only to itself.
  return [
    {
      path: inicio,
      tenants: 'seguradora',
      loadComponent: () =>
        import('./simulator/selecao-exame/selecao-exame-page').then((m) => m.SelecaoExamePage),
    },
    {
      path: `${inicio}/valores-exames`,
      tenants: 'seguradora',
      registros: ['listaExamesSelecionados', 'segurado'],
      semRegistros: `/${inicio}`,
      // Refers to the start page, where the exams are chosen, and not to the search like the three
      // result pages below.
      loadComponent: () =>
        import('./simulator/tabela-coparticipacao/tabela-coparticipacao-page').then(
          (m) => m.TabelaCoparticipacaoPage,
        ),
    },
    {
      path: `${inicio}/busca`,
      tenants: 'seguradora',
      // Takes no `registros`, so it can be opened directly. That is what makes it a fit target for
      // the pages below.
      loadComponent: () =>
        import('./simulator/busca-coparticipacao/busca-coparticipacao-page').then(
          (m) => m.BuscaCoparticipacaoPage,
        ),
    },
    {
      path: `${inicio}/resultado`,
      tenants: 'seguradora',
      registros: ['listaProcedimentos', 'endereco', 'planoSelecionado'],
      semRegistros: `/${inicio}/busca`,
      // The names in `registros` must stay equal to the keys of the state that leads here.
      loadComponent: () =>
        import('./simulator/resultado/resultado-coopart-page').then((m) => m.ResultadoCoopartPage),
    },
    {
      path: `${inicio}/tabela-copart`,
      tenants: 'seguradora',
      registros: ['listaExames', 'plano', 'prestadoresSearch', 'dataHora', 'endereco'],
      semRegistros: `/${inicio}/busca`,
      // Needs five values, the longest list in this table. Its page lies in the same folder as the
      // result page but is a class of its own.
      loadComponent: () =>
        import('./simulator/resultado/nova-tabela-coparticipacao-page').then(
          (m) => m.NovaTabelaCoparticipacaoPage,
        ),
    },
    {
      path: `${inicio}/detalhes`,
      tenants: 'seguradora',
      registros: ['prestador', 'plano', 'endereco'],
      semRegistros: `/${inicio}/busca`,
      // Concerns a single provider, `prestador`, but still refers to the search and not to the
      // result page, which needs navigation state itself.
      loadComponent: () =>
        import('./simulator/resultado/detalhes-prestador-copart-page').then(
          (m) => m.DetalhesPrestadorCopartPage,
        ),
    },
  ];
}
