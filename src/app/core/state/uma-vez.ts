import { signal, untracked } from '@angular/core';

import { ToqueDeixado, lugar, marcarLugar } from './ainda-aqui';

/** Most answers come sooner, and need no sign that they are on their way. In ms. */
const ATE_GIRAR = 200;

/** The button tapped last, until an action takes it for its own. */
let tocado: Element | null = null;
addEventListener('pointerdown', () => (tocado = null), true);
addEventListener(
  'click',
  ({ target }) => (tocado = (target as Element).closest('button, ion-button')),
  true,
);

interface UmaVez<T extends unknown[]> {
  (...dados: T): Promise<void>;
  /** Whether it runs; with an argument, whether it runs for that one. */
  emCurso(item?: T[0]): boolean;
}

/**
 * What a tap does: while it runs, or what it has opened is still there, another tap does nothing. Whoever has
 * gone on to another page, and taps the same there, doesn't wait for it. The tapped button turns a ring
 * meanwhile.
 *
 *     protected readonly baixar = umaVez(async (fatura: Fatura) => { … });
 *     <button (click)="baixar(fatura)">
 *
 * What it waits for goes through `aindaAqui`. What is sent for the member takes `EnvioUnico`: they must
 * hear what came of it.
 */
export function umaVez<T extends unknown[]>(acao: (...dados: T) => Promise<unknown>): UmaVez<T> {
  const atual = signal<T | undefined>(undefined);
  let aqui = marcarLugar();
  const executar = async (...dados: T) => {
    const botao = tocado;
    tocado = null;
    if (untracked(atual) && (aqui() || lugar.aCaminho())) return;
    aqui = marcarLugar();
    atual.set(dados);
    const parar = girar(botao);
    try {
      await acao(...dados);
    } catch (erro) {
      if (!(erro instanceof ToqueDeixado)) throw erro;
    } finally {
      parar();
      if (untracked(atual) === dados) atual.set(undefined);
    }
  };
  const emCurso = (item?: T[0]) => !!atual() && (item === undefined || atual()?.[0] === item);
  return Object.assign(executar, { emCurso });
}

/** Gives what ends the ring. */
function girar(botao: Element | null): () => void {
  let parar = () => {};
  const espera = setTimeout(() => {
    botao?.setAttribute('aria-busy', 'true');
    parar = () => botao?.setAttribute('aria-busy', 'false');
  }, ATE_GIRAR);
  return () => {
    clearTimeout(espera);
    parar();
  };
}
