import type { Rota } from '#core/navigation/rota';

const tenants = ['seguradora', 'singular'] as const;
const doSorteio = { registros: ['sorteio'], semRegistros: '/professional/sorteios/home' };

export const professionalRoutes: Rota[] = [
  {
    path: 'orbel/professional',
    tenants,
    aba: true,
    loadComponent: () =>
      import('./home/professional-home-page').then((m) => m.ProfessionalHomePage),
  },
  {
    path: 'professional/aniversariantes',
    tenants,
    loadComponent: () =>
      import('./aniversariantes/aniversariantes-page').then((m) => m.AniversariantesPage),
  },
  {
    path: 'professional/autorizacoes',
    tenants,
    loadComponent: () =>
      import('./autorizacoes/autorizacoes-cooperado-page').then((m) => m.AutorizacoesCooperadoPage),
  },
  {
    path: 'professional/cid',
    tenants,
    data: { tabela: 'cid10' },
    loadComponent: () => import('./codigos/cid-tuss-page').then((m) => m.CidTussPage),
  },
  {
    path: 'professional/tus',
    tenants,
    data: { tabela: 'tuss' },
    loadComponent: () => import('./codigos/cid-tuss-page').then((m) => m.CidTussPage),
  },
  {
    path: 'professional/code-conduct',
    tenants,
    data: { qual: 'codigo-conduta' },
    loadComponent: () => import('./institucional/documento-page').then((m) => m.DocumentoPage),
  },
  {
    path: 'professional/idss',
    tenants,
    data: { qual: 'idss' },
    loadComponent: () => import('./institucional/documento-page').then((m) => m.DocumentoPage),
  },
  {
    path: 'professional/diretoria-conselhos',
    tenants,
    loadComponent: () =>
      import('./institucional/diretoria-conselhos-page').then((m) => m.DiretoriaConselhosPage),
  },
  {
    path: 'professional/gestao-avista',
    tenants,
    loadComponent: () =>
      import('./institucional/gestao-avista-page').then((m) => m.GestaoAvistaPage),
  },
  {
    path: 'professional/report-detail/:id',
    tenants,
    loadComponent: () =>
      import('./institucional/report-detail-page').then((m) => m.ReportDetailPage),
  },
  {
    path: 'professional/demonstrativo-ise',
    tenants,
    loadComponent: () =>
      import('./extratos/demonstrativo-ise-page').then((m) => m.DemonstrativoIsePage),
  },
  {
    path: 'professional/extrato-cota-capital',
    tenants,
    data: { qual: 'cotaCapital' },
    loadComponent: () => import('./extratos/extrato-em-pdf-page').then((m) => m.ExtratoEmPdfPage),
  },
  {
    path: 'professional/extrato-irpf',
    tenants,
    data: { qual: 'irpf' },
    loadComponent: () => import('./extratos/extrato-em-pdf-page').then((m) => m.ExtratoEmPdfPage),
  },
  {
    path: 'professional/extrato-inss',
    tenants,
    loadComponent: () => import('./extratos/extrato-inss-page').then((m) => m.ExtratoInssPage),
  },
  {
    path: 'professional/extrato-producao-medica',
    tenants,
    loadComponent: () =>
      import('./producao/extrato-producao-medica-page').then((m) => m.ExtratoProducaoMedicaPage),
  },
  {
    path: 'professional/extrato-producao-medica-categoria/:codigoEvento',
    tenants,
    loadComponent: () =>
      import('./producao/extrato-producao-medica-categoria-page').then(
        (m) => m.ExtratoProducaoMedicaCategoriaPage,
      ),
  },
  {
    path: 'professional/extrato-producao-medica-evento/:codigoEvento/:idServico',
    tenants,
    loadComponent: () =>
      import('./producao/extrato-producao-medica-evento-page').then(
        (m) => m.ExtratoProducaoMedicaEventoPage,
      ),
  },
  {
    path: 'professional/servicos-prestados/:selecionado',
    tenants,
    loadComponent: () =>
      import('./producao/servicos-prestados-page').then((m) => m.ServicosPrestadosPage),
  },
  {
    path: 'professional/previa-producao',
    tenants,
    loadComponent: () => import('./previa/previa-producao-page').then((m) => m.PreviaProducaoPage),
  },
  {
    path: 'professional/eventos',
    tenants,
    loadComponent: () => import('./eventos/eventos-page').then((m) => m.EventosPage),
  },
  {
    path: 'professional/detalhes-evento',
    tenants,
    loadComponent: () => import('./eventos/detalhes-evento-page').then((m) => m.DetalhesEventoPage),
  },
  {
    path: 'professional/formulario-evento',
    tenants,
    loadComponent: () =>
      import('./eventos/formulario-evento-page').then((m) => m.FormularioEventoPage),
  },
  {
    path: 'professional/voucher-evento',
    tenants,
    loadComponent: () => import('./eventos/voucher-evento-page').then((m) => m.VoucherEventoPage),
  },
  {
    path: 'professional/enquetes',
    tenants,
    loadComponent: () => import('./enquetes/enquetes-page').then((m) => m.EnquetesPage),
  },
  {
    path: 'professional/enquetes/enquete/:id/detalhes',
    tenants,
    loadComponent: () =>
      import('./enquetes/enquete-detalhes-page').then((m) => m.EnqueteDetalhesPage),
  },
  {
    path: 'professional/enquetes/enquete/:id/perguntas',
    tenants,
    loadComponent: () =>
      import('./enquetes/enquete-perguntas-page').then((m) => m.EnquetePerguntasPage),
  },
  {
    path: 'professional/enquetes/enquete/:id/respondida',
    desfecho: true,
    tenants,
    loadComponent: () =>
      import('./enquetes/enquete-finalizada-page').then((m) => m.EnqueteFinalizadaPage),
  },
  {
    path: 'professional/quiz',
    tenants,
    loadComponent: () => import('./quiz/quiz-page').then((m) => m.QuizPage),
  },
  {
    path: 'professional/quiz-introducao/:identificador',
    tenants,
    loadComponent: () => import('./quiz/quiz-introducao-page').then((m) => m.QuizIntroducaoPage),
  },
  {
    path: 'professional/quiz-perguntas/:identificador',
    tenants,
    loadComponent: () => import('./quiz/quiz-perguntas-page').then((m) => m.QuizPerguntasPage),
  },
  {
    path: 'professional/quiz-resultado/:identificador',
    tenants,
    loadComponent: () => import('./quiz/quiz-resultado-page').then((m) => m.QuizResultadoPage),
  },
  {
    path: 'professional/sorteios/home',
    tenants,
    loadComponent: () => import('./sorteios/sorteios-home-page').then((m) => m.SorteiosHomePage),
  },
  {
    path: 'professional/sorteios/detalhe-finalizado',
    tenants,
    data: { finalizado: true },
    ...doSorteio,
    loadComponent: () =>
      import('./sorteios/detalhe-sorteio-page').then((m) => m.DetalheSorteioPage),
  },
  {
    path: 'professional/sorteios/detalhe-vigente',
    tenants,
    data: { finalizado: false },
    ...doSorteio,
    loadComponent: () =>
      import('./sorteios/detalhe-sorteio-page').then((m) => m.DetalheSorteioPage),
  },
  {
    path: 'professional/sorteios/inscricao',
    tenants,
    registros: ['sorteio'],
    loadComponent: () =>
      import('./sorteios/inscricao-sorteio-page').then((m) => m.InscricaoSorteioPage),
  },
  {
    path: 'profissional-odonto/home',
    tenants,
    loadComponent: () =>
      import('./home/profissional-odonto-home-page').then((m) => m.ProfissionalOdontoHomePage),
  },
  { path: 'professional/sorteios', redirectTo: 'professional/sorteios/home' },
];
