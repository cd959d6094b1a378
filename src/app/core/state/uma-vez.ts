import { signal, untracked } from '@angular/core';

import { ToqueDeixado, lugar } from './ainda-aqui';

/** In ms. Most answers come sooner, so the button needs no ring. */
const ATE_GIRAR = 200;

/** The button that was tapped last, until an action has taken it to show its ring there. */
let tocado: Element | null = null;
addEventListener('pointerdown', () => (tocado = null), true);
addEventListener(
  'click',
  ({ target }) => (tocado = (target as Element).closest('button, ion-button')),
  true,
);

interface UmaVez<T extends unknown[]> {
  (...dados: T): Promise<void>;
  /** Whether the action is running. With an argument, whether it is running for that item. */
  emCurso(item?: T[0]): boolean;
}

/**
 * The action of a tap. Further taps do nothing while it is running, for example while a window is open for
 * which it waits. But once the member has gone to another page, taps count again, there and when they come
 * back. The tapped button shows a ring while the action is running.
 *
 *     protected readonly baixar = umaVez(async (fatura: Fatura) => { … });
 *     <button (click)="baixar(fatura)">
 *
 * Wait for answers with `aindaAqui`. To send something for the member, use `EnvioUnico`, which tells them the
 * outcome.
 */
export function umaVez<T extends unknown[]>(acao: (...dados: T) => Promise<unknown>): UmaVez<T> {
  const atual = signal<T | undefined>(undefined);
  let visita = lugar.visita();
  const executar = async (...dados: T) => {
    const botao = tocado;
    tocado = null;
    if (untracked(atual) && (visita === lugar.visita() || lugar.aCaminho())) return;
    visita = lugar.visita();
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

/** Shows the ring on the button. Gives the function that removes it. */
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
