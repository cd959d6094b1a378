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
 * Keeps the data of a page, or of a component on it, up to date:
 *
 *     constructor() {
 *       aoVoltar(() => this.protocolos.reload());
 *     }
 *
 * Runs when the page is shown again after another page or tab has covered it, but not the first time.
 *
 * Also runs while the page is in view:
 * - when the member comes back to the app after some minutes,
 * - when they tap a message about this page,
 * - when something that they sent from the page above has now arrived,
 * - when nobody knows whether something that they sent has arrived,
 * - when the session was renewed so late that requests have failed.
 *
 * The member may be using the page at that moment. So only load data here. Everything else belongs in
 * `aoReabrir`.
 */
export function aoVoltar(atualizar: () => void): void {
  const coberta = aoReabrir(atualizar);
  inject(TelaDesatualizada)
    .avisos.pipe(takeUntilDestroyed())
    .subscribe(() => coberta() || atualizar());
}

/**
 * As `aoVoltar`, for data that take many requests: at most once a minute. It runs sooner if the member has sent
 * something or was away from the app, or if `falhou` says that some of the data could not be loaded.
 */
export function aoVoltarComNovidade(atualizar: () => void, falhou = () => false): void {
  const telaDesatualizada = inject(TelaDesatualizada);
  let desde = performance.now();
  aoVoltar(() => {
    const agora = performance.now();
    if (!falhou() && agora - desde < UM_MINUTO && telaDesatualizada.desde < desde) return;
    desde = agora;
    atualizar();
  });
}

/**
 * Runs only when the page is shown again. Use it for what must not happen while the member is using the page.
 * Gives a function that says whether another page covers this one.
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

/**
 * Sets `emUso` as soon as the member uses the page, until the page is shown again. From then on, no window may
 * open by itself.
 */
export function anotarUso(emUso: WritableSignal<boolean>): void {
  const pagina = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  for (const gesto of ['pointerdown', 'wheel', 'keydown'])
    pagina.addEventListener(gesto, () => emUso.set(true), { passive: true });
  aoReabrir(() => emUso.set(false));
}

/** Ionic's page events don't bubble. The document sees them in the capture phase. */
export function eventoDaTela(nome: string): Observable<Event> {
  const elemento = inject<ElementRef<Node>>(ElementRef, { optional: true })?.nativeElement;
  return fromEvent(inject(DOCUMENT), nome, { capture: true }).pipe(
    filter(({ target }) => !!elemento && (target as Node).contains(elemento)),
  );
}
