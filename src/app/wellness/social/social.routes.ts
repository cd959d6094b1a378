import type { Rota } from '../../core/navigation/rota';

export const wellnessSocialRoutes: Rota[] = [
  { path: 'zad-iziro/amigos-todos' },
  { path: 'zad-iziro/coach', aba: true },
  { path: 'zad-iziro/coach/chat', aba: true },
  { path: 'zad-iziro/coach/conquistas', aba: true },
  { path: 'zad-iziro/coach/objetivos', aba: true },
  { path: 'zad-iziro/coach-conquistas-todos' },
  { path: 'zad-iziro/coach-especifico', registros: ['item'] },
  { path: 'zad-iziro/coach-objetivos-detalhe' },
  { path: 'zad-iziro/coach-objetivos-todos' },
  { path: 'zad-iziro/curtidas/:idAtividade', registros: ['model', 'idUsuario'] },
  { path: 'zad-iziro/feed-social', aba: true },
  { path: 'zad-iziro/friendlist' },
  { path: 'zad-iziro/perfil/:id' },
];
