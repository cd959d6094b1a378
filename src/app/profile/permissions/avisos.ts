import type { ToastOptions } from '#core/overlays/toast-dezeviz';

export const SEM_ALTERACOES = 'Você não realizou alterações a serem salvas';

export function avisoDePendencia(description: string): ToastOptions {
  return {
    title: '',
    description,
    color: 'danger',
    showIcon: true,
    iconClass: 'fal fa-exclamation-triangle',
    toastPosition: 'bottom',
  };
}
