import type { PluginListenerHandle } from '@capacitor/core';
import { Observable } from 'rxjs';

import { ErroDispositivo } from './erro-dispositivo';

/** Runs an operation of a plugin, and fails as everything here does. */
export async function executar<T>(operacao: () => Promise<T>): Promise<T> {
  try {
    return await operacao();
  } catch (erro) {
    throw ErroDispositivo.de(erro);
  }
}

/** A plugin's event as a stream: it listens while somebody is subscribed. */
export function ouvir<T>(
  assinar: (ouvinte: (evento: T) => void) => Promise<PluginListenerHandle>,
): Observable<T> {
  return new Observable((assinante) => {
    const registro = assinar((evento) => assinante.next(evento));
    registro.catch((erro: unknown) => assinante.error(ErroDispositivo.de(erro)));
    return () =>
      void registro.then(
        (ouvinte) => ouvinte.remove(),
        () => undefined,
      );
  });
}

/** For what is only nice to have: where it can't be done, the app goes on without, and says so. */
export async function tentar(operacao: () => Promise<unknown>): Promise<boolean> {
  try {
    await operacao();
    return true;
  } catch {
    return false;
  }
}
