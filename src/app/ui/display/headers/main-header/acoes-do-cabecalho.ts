import type { HeaderAction } from '#ui/display/headers/header-action';

/**
 * The buttons of a home's main header. Takes a callback for each: notifications, the service desk if there is
 * one, and the profile.
 */
export function acoesDoCabecalho(...callbacks: (() => unknown)[]): HeaderAction[] {
  const [notificacoes, ...outras] = callbacks;
  const perfil = outras.pop();
  return [
    { icon: 'fal fa-bell', nome: 'Notificações', fn: notificacoes },
    ...outras.map((fn) => ({ icon: 'fal fa-phone', nome: 'Fale Conosco', fn })),
    { icon: 'fal fa-user-circle', nome: 'Perfil', fn: perfil },
  ];
}
