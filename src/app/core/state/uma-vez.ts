import { signal, untracked } from '@angular/core';

import { ToqueDeixado, lugar, marcarLugar } from './ainda-aqui';

interface UmaVez<T extends unknown[]> {
  (...dados: T): Promise<void>;
  /** Whether it runs; with an argument, whether it runs for that one. */
  emCurso(item?: T[0]): boolean;
}

/**
 * What a tap does: while it runs, or what it has opened is still there, another tap does nothing. Whoever has
 * gone on to another page, and taps the same there, doesn't wait for it.
 *
 *     protected readonly baixar = umaVez(async (fatura: Fatura) => { … });
 *     <button [attr.aria-busy]="baixar.emCurso(fatura)" (click)="baixar(fatura)">
 *
 * What it waits for goes through `aindaAqui`. What is sent for the member takes `EnvioUnico`: they must
 * hear what came of it.
 */
export function umaVez<T extends unknown[]>(acao: (...dados: T) => Promise<unknown>): UmaVez<T> {
  const atual = signal<T | undefined>(undefined);
  let aqui = marcarLugar();
  const executar = async (...dados: T) => {
    if (untracked(atual) && (aqui() || lugar.aCaminho())) return;
    aqui = marcarLugar();
    atual.set(dados);
    try {
      await acao(...dados);
    } catch (erro) {
      if (!(erro instanceof ToqueDeixado)) throw erro;
    } finally {
      if (untracked(atual) === dados) atual.set(undefined);
    }
  };
  const emCurso = (item?: T[0]) => !!atual() && (item === undefined || atual()?.[0] === item);
  return Object.assign(executar, { emCurso });
}
