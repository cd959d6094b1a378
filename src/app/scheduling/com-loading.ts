import { Injector } from '@angular/core';

import { criarLoading } from '#core/http/criar-loading';

/**
 * Covers the page with a loading sign while something is sent. Sends it even if the code of the loading sign
 * can't be loaded.
 */
export async function comLoading<T>(injector: Injector, enviar: () => Promise<T>): Promise<T> {
  const loading = await criarLoading(injector).catch((erro: unknown) => {
    console.warn(erro);
    return undefined;
  });
  const aberto = loading?.present();
  try {
    return await enviar();
  } finally {
    await aberto;
    await loading?.dismiss();
  }
}
