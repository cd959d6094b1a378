import type { Injector } from '@angular/core';

/** Makes the loading sign that covers the page, in the app's own look. The caller presents it. */
export async function criarLoading(
  injector: Injector,
  duration?: number,
): Promise<HTMLIonLoadingElement> {
  const { LoadingController } = await import('@ionic/angular/loading-controller');
  const loading = await injector.get(LoadingController).create({
    spinner: null,
    cssClass: 'custom-loading',
    duration,
    htmlAttributes: { 'aria-label': 'Carregando' },
  });
  const spinner = document.createElement('div');
  spinner.className = 'custom-loading-spinner';
  loading.querySelector('.loading-wrapper')?.append(spinner);
  return loading;
}
