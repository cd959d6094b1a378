import type { Injector } from '@angular/core';

import { criarLoading } from '#core/http/criar-loading';

/**
 * Sends something at once, and covers the page with a loading sign until the answer is there. The sign appears
 * when its code has loaded, unless the answer was faster.
 */
export async function comLoading<T>(injector: Injector, enviar: () => Promise<T>): Promise<T> {
  const resposta = enviar();
  let respondeu = false;
  let fechar: (() => Promise<unknown>) | undefined;
  criarLoading(injector)
    .then((loading) => {
      if (respondeu) return loading.remove();
      const aberto = loading.present();
      fechar = () => aberto.then(() => loading.dismiss());
    })
    .catch((erro: unknown) => respondeu || console.warn(erro));
  try {
    return await resposta;
  } finally {
    respondeu = true;
    await fechar?.();
  }
}
