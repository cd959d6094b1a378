import type { HeaderAction } from '#ui/display/headers/header-action';

/**
 * The buttons of a home's main header, one for each callback: notifications first, the profile last, and
 * between them the service desk, where there is one.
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
