import type { Rota } from '#core/navigation/rota';

const aoVivo = () => import('./gravacao/atividade-ao-vivo-page').then((m) => m.AtividadeAoVivoPage);
const formulario = () =>
  import('./formulario/atividade-formulario-page').then((m) => m.AtividadeFormularioPage);
const sono = () => import('./sono/lifestyle-sono-page').then((m) => m.LifestyleSonoPage);

export const wellnessTrackingRoutes: Rota[] = [
  {
    path: 'zad-iziro/atividade',
    aba: true,
    loadComponent: () => import('./registrar/atividade-page').then((m) => m.AtividadePage),
  },
  {
    path: 'zad-iziro/atividade/edicao/:id/:recurso',
    registros: ['link'],
    loadComponent: formulario,
  },
  {
    path: 'zad-iziro/atividade/:idAtividade/:recurso',
    registros: ['link'],
    loadComponent: () =>
      import('./detalhe/atividade-detalhe-page').then((m) => m.AtividadeDetalhePage),
  },
  { path: 'zad-iziro/atividade-gps', data: { gps: true }, loadComponent: aoVivo },
  { path: 'zad-iziro/atividade-manual', loadComponent: formulario },
  { path: 'zad-iziro/atividade-sem-gps', data: { gps: false }, loadComponent: aoVivo },
  {
    path: 'zad-iziro/detalhes-body-home',
    loadComponent: () =>
      import('./corpo/detalhes-body-home-page').then((m) => m.DetalhesBodyHomePage),
  },
  {
    path: 'zad-iziro/detalhes-body-valores',
    loadComponent: () =>
      import('./corpo/detalhes-body-valores-page').then((m) => m.DetalhesBodyValoresPage),
  },
  {
    path: 'zad-iziro/habitos-vida',
    loadComponent: () => import('./habitos/habitos-vida-page').then((m) => m.HabitosVidaPage),
  },
  {
    path: 'zad-iziro/habitos-vida-questionario',
    loadComponent: () =>
      import('./questionarios/habitos-vida-questionario-page').then(
        (m) => m.HabitosVidaQuestionarioPage,
      ),
  },
  {
    path: 'zad-iziro/lifestyle-atividades',
    loadComponent: () =>
      import('./habitos/lifestyle-atividades-page').then((m) => m.LifestyleAtividadesPage),
  },
  {
    path: 'zad-iziro/lifestyle-estresse',
    loadComponent: () =>
      import('./habitos/lifestyle-estresse-page').then((m) => m.LifestyleEstressePage),
  },
  {
    path: 'zad-iziro/lifestyle-mente',
    loadComponent: () => import('./habitos/lifestyle-mente-page').then((m) => m.LifestyleMentePage),
  },
  {
    path: 'zad-iziro/lifestyle-nutricao',
    loadComponent: () =>
      import('./habitos/lifestyle-nutricao-page').then((m) => m.LifestyleNutricaoPage),
  },
  { path: 'zad-iziro/lifestyle-sono', loadComponent: sono },
  {
    path: 'zad-iziro/lifestyle-sono/onOpenModalAdd',
    data: { registrar: true },
    loadComponent: sono,
  },
  {
    path: 'zad-iziro/lista-atividades',
    loadComponent: () => import('./lista/lista-atividades-page').then((m) => m.ListaAtividadesPage),
  },
  {
    path: 'zad-iziro/mente-questionario-home',
    loadComponent: () =>
      import('./questionarios/mente-questionario-page').then((m) => m.MenteQuestionarioPage),
  },
  {
    path: 'zad-iziro/sono-detalhe/:dataSono',
    loadComponent: () => import('./sono/sono-detalhe-page').then((m) => m.SonoDetalhePage),
  },
];
