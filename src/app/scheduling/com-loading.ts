import { Injector } from '@angular/core';

import { criarLoading } from '#core/http/criar-loading';

/** Covers the page while something is being sent. */
export async function comLoading<T>(injector: Injector, enviar: () => Promise<T>): Promise<T> {
  const loading = await criarLoading(injector);
  const aberto = loading.present();
  try {
    return await enviar();
  } finally {
    await aberto;
    await loading.dismiss();
  }
}
