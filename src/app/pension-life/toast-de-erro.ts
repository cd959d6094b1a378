import type { ToastOptions } from '#core/overlays/toast-dezeviz';

export function toastDeErro(title: string): ToastOptions {
  return {
    title,
    color: 'danger',
    showIcon: true,
    iconClass: 'fal fa-exclamation-circle',
    duration: 2000,
  };
}
