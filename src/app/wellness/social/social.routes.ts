import type { Rota } from '#core/navigation/rota';

export const wellnessSocialRoutes: Rota[] = [
  { path: 'zad-iziro/coach', aba: true, redirectTo: 'zad-iziro/coach/chat' },
  {
    path: 'zad-iziro/amigos-todos',
    loadComponent: () =>
      import('./friends/amigos-todos/amigos-todos-page').then((m) => m.AmigosTodosPage),
  },
  {
    path: 'zad-iziro/coach/chat',
    aba: true,
    loadComponent: () => import('./coach/coach-chat/coach-chat-page').then((m) => m.CoachChatPage),
  },
  {
    path: 'zad-iziro/coach/conquistas',
    aba: true,
    loadComponent: () =>
      import('./achievements/coach-conquistas/coach-conquistas-page').then(
        (m) => m.CoachConquistasPage,
      ),
  },
  {
    path: 'zad-iziro/coach/objetivos',
    aba: true,
    loadComponent: () =>
      import('./goals/coach-objetivos/coach-objetivos-page').then((m) => m.CoachObjetivosPage),
  },
  {
    path: 'zad-iziro/coach-conquistas-todos',
    loadComponent: () =>
      import('./achievements/coach-conquistas-todos/coach-conquistas-todos-page').then(
        (m) => m.CoachConquistasTodosPage,
      ),
  },
  {
    path: 'zad-iziro/coach-especifico',
    registros: ['item'],
    semRegistros: '/zad-iziro/coach/chat',
    loadComponent: () =>
      import('./coach/coach-especifico/coach-especifico-page').then((m) => m.CoachEspecificoPage),
  },
  {
    path: 'zad-iziro/coach-objetivos-detalhe',
    registros: ['objetivoDetalhe'],
    semRegistros: '/zad-iziro/coach/objetivos',
    loadComponent: () =>
      import('./goals/coach-objetivos-detalhe/coach-objetivos-detalhe-page').then(
        (m) => m.CoachObjetivosDetalhePage,
      ),
  },
  {
    path: 'zad-iziro/coach-objetivos-todos',
    registros: ['coach'],
    semRegistros: '/zad-iziro/coach/objetivos',
    loadComponent: () =>
      import('./goals/coach-objetivos-todos/coach-objetivos-todos-page').then(
        (m) => m.CoachObjetivosTodosPage,
      ),
  },
  {
    path: 'zad-iziro/curtidas/:idAtividade',
    registros: ['model', 'idUsuario'],
    semRegistros: '/zad-iziro/feed-social',
    loadComponent: () => import('./feed/curtidas/curtidas-page').then((m) => m.CurtidasPage),
  },
  {
    path: 'zad-iziro/feed-social',
    aba: true,
    loadComponent: () =>
      import('./feed/feed-social/feed-social-page').then((m) => m.FeedSocialPage),
  },
  {
    path: 'zad-iziro/friendlist',
    loadComponent: () =>
      import('./friends/friendlist/friendlist-page').then((m) => m.FriendlistPage),
  },
  {
    path: 'zad-iziro/perfil/:id',
    loadComponent: () => import('./friends/perfil/perfil-page').then((m) => m.PerfilPage),
  },
];
