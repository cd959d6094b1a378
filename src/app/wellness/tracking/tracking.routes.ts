import type { Rota } from '../../core/navigation/rota';

export const wellnessTrackingRoutes: Rota[] = [
  { path: 'zad-iziro/atividade', aba: true },
  { path: 'zad-iziro/atividade/edicao/:id/:recurso' },
  { path: 'zad-iziro/atividade/:idAtividade/:recurso' },
  { path: 'zad-iziro/atividade-gps' },
  { path: 'zad-iziro/atividade-manual' },
  { path: 'zad-iziro/atividade-sem-gps' },
  { path: 'zad-iziro/detalhes-body-home' },
  { path: 'zad-iziro/detalhes-body-valores' },
  { path: 'zad-iziro/habitos-vida' },
  { path: 'zad-iziro/habitos-vida-questionario' },
  { path: 'zad-iziro/lifestyle-atividades' },
  { path: 'zad-iziro/lifestyle-estresse' },
  { path: 'zad-iziro/lifestyle-mente' },
  { path: 'zad-iziro/lifestyle-nutricao' },
  { path: 'zad-iziro/lifestyle-sono' },
  { path: 'zad-iziro/lifestyle-sono/onOpenModalAdd' },
  { path: 'zad-iziro/lista-atividades' },
  { path: 'zad-iziro/mente-questionario-home' },
  { path: 'zad-iziro/sono-detalhe/:dataSono' },
];
