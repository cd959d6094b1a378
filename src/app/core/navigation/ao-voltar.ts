import {
  DOCUMENT,
  ElementRef,
  type Signal,
  type WritableSignal,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Observable, filter, fromEvent } from 'rxjs';

import { TelaDesatualizada } from '#core/http/tela-desatualizada';

const UM_MINUTO = 60_000;

/**
 * Keeps true what stands on a page, or on a component inside it:
 *
 *     constructor() {
 *       aoVoltar(() => this.protocolos.reload());
 *     }
 *
 * Runs when the page is shown again after another lay on top of it or another tab was open; not the first
 * time. Runs also while it is in view: when the member comes back to the app after minutes away, taps a
 * message about this very page, when what they were sending on the page above has arrived since, or when
 * nobody knows whether something sent has. They may be at work on it then: what is more than loading anew
 * belongs into `aoReabrir`.
 */
export function aoVoltar(atualizar: () => void): void {
  const coberta = aoReabrir(atualizar);
  inject(TelaDesatualizada)
    .avisos.pipe(takeUntilDestroyed())
    .subscribe(() => coberta() || atualizar());
}

/**
 * The same for what asks much: once a minute at most, unless the member has sent something since, or has
 * been away from the app.
 */
export function aoVoltarComNovidade(atualizar: () => void): void {
  const telaDesatualizada = inject(TelaDesatualizada);
  let desde = performance.now();
  aoVoltar(() => {
    const agora = performance.now();
    if (agora - desde < UM_MINUTO && telaDesatualizada.desde < desde) return;
    desde = agora;
    atualizar();
  });
}

/**
 * Only when the page is shown again: for what is more than loading anew, and must not happen while the
 * member is at work on it. Gives whether it is covered.
 */
export function aoReabrir(recomecar: () => void): () => boolean {
  let saiu = false;
  aoSair(() => (saiu = true));
  eventoDaTela('ionViewWillEnter')
    .pipe(takeUntilDestroyed())
    .subscribe(() => {
      if (saiu) recomecar();
      saiu = false;
    });
  return () => saiu;
}

/** Runs when another page or tab is about to cover the page, or the frame of tabs around it. */
export function aoSair(parar: () => void): void {
  eventoDaTela('ionViewWillLeave').pipe(takeUntilDestroyed()).subscribe(parar);
}

/** Whether the page is in view, for what need not run while another page or tab covers it. */
export function estaAVista(): Signal<boolean> {
  const aVista = signal(true);
  aoSair(() => aVista.set(false));
  aoReabrir(() => aVista.set(true));
  return aVista;
}

/** Notes that the member has begun to use the page, until it is shown again: no window opens by itself then. */
export function anotarUso(emUso: WritableSignal<boolean>): void {
  const pagina = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  for (const gesto of ['pointerdown', 'wheel', 'keydown'])
    pagina.addEventListener(gesto, () => emUso.set(true), { passive: true });
  aoReabrir(() => emUso.set(false));
}

/** Ionic's page events do not bubble, but the document sees them on their way down. */
export function eventoDaTela(nome: string): Observable<Event> {
  const elemento = inject<ElementRef<Node>>(ElementRef, { optional: true })?.nativeElement;
  return fromEvent(inject(DOCUMENT), nome, { capture: true }).pipe(
    filter(({ target }) => !!elemento && (target as Node).contains(elemento)),
  );
}
