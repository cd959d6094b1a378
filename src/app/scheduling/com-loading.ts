import { Injector } from '@angular/core';

import { criarLoading } from '#core/http/criar-loading';

/** Covers the page while something is being sent, which doesn't depend on the sign: its code may not come. */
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
