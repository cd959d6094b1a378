import type { PluginListenerHandle } from '@capacitor/core';
import { Observable } from 'rxjs';

import { ErroDispositivo } from './erro-dispositivo';

/** Runs an operation of a plugin. If that fails, it throws an `ErroDispositivo`. */
export async function executar<T>(operacao: () => Promise<T>): Promise<T> {
  try {
    return await operacao();
  } catch (erro) {
    throw ErroDispositivo.de(erro);
  }
}

/** A plugin's event as a stream. It listens only while the stream has a subscriber. */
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

/** For functions of the phone that the app can do without. Says whether the operation worked. */
export async function tentar(operacao: () => Promise<unknown>): Promise<boolean> {
  try {
    await operacao();
    return true;
  } catch {
    return false;
  }
}
