import type { Components } from '@ionic/core';

import { JANELAS } from '#core/overlays/janelas';

const FOCAVEIS = 'a[href], button, input, select, textarea, summary, [tabindex]';
const TITULOS = 'h1, h2, h3';
const FECHAM = '.ion-page, ion-toast, ion-alert';
const FORA_DE_VISTA = '[hidden], .ion-page-hidden, .overlay-hidden';

/** In ms. A page may first move the focus to a better place itself. */
const ESPERA = 100;

/** Whether the member used a finger or the mouse last, not the keyboard. */
let porToque = false;

/** The element of each page that was used last. */
const ultimos = new WeakMap<Element, HTMLElement>();

/**
 * Call this when the app starts. When the focused element disappears, such as the "Remover" button of a deleted
 * entry, the browser moves the focus nowhere. This moves it to the entry above, or to the heading. An element
 * that has only changed its place keeps the focus.
 *
 * It never moves to the same button of another entry, because a key that is held a moment longer would press
 * it. Nor to a text field, which would open the keyboard.
 */
export function passarOFoco(): void {
  let ultimo: HTMLElement | null = null;
  const aoFechar = guardarAbridores(() => ultimo);
  for (const evento of ['pointerdown', 'keydown']) {
    document.addEventListener(evento, () => (porToque = evento === 'pointerdown'), true);
  }
  // Not every browser moves the focus to a tapped button. So listen to clicks as well.
  for (const evento of ['focusin', 'click']) {
    document.addEventListener(
      evento,
      ({ target }) => {
        ultimo = (target as Element).closest<HTMLElement>(FOCAVEIS);
        const pagina = ultimo?.closest('.ion-page');
        if (pagina && ultimo) ultimos.set(pagina, ultimo);
      },
      true,
    );
  }
  // Ionic's page events don't bubble. The document sees them in the capture phase.
  document.addEventListener(
    'ionViewDidEnter',
    // Wait until the page is drawn. Otherwise the browser would have to calculate its layout twice.
    ({ target }) =>
      requestAnimationFrame(() => setTimeout(() => focarPagina(target as HTMLElement))),
    true,
  );
  new MutationObserver((mudancas) => {
    aoFechar(mudancas);
    if (!ultimo || !semFoco()) return;
    const perdido = ultimo;
    const mudanca = mudancaSem(perdido, mudancas);
    if (!mudanca) return;
    if (perdido.isConnected) {
      focar(perdido);
      return;
    }
    ultimo = null;
    // A page or a window that closes gives the focus back by itself.
    if (perdido.closest(FECHAM)) return;
    focarUmDe(lugaresAcima(mudanca, perdido), paginaDe(mudanca));
  }).observe(document.body, { childList: true, subtree: true });
}

/**
 * When a window closes, the focus goes back to the element that opened it. If that element has disappeared in
 * the meantime, with an entry that was deleted in the window, the focus goes to the next entry. Call the
 * returned function with the changes in the document.
 */
function guardarAbridores(ultimo: () => HTMLElement | null): (mudancas: MutationRecord[]) => void {
  const abridores = new Map<EventTarget | null, { abridor: HTMLElement; voltar: () => void }>();
  for (const tipo of JANELAS) {
    document.addEventListener(`ion${tipo}WillPresent`, ({ target }) => {
      const abridor = ultimo();
      // On an iPhone, a tapped button doesn't get the focus. So Ionic doesn't know where to put it back.
      const voltar = () =>
        setTimeout(() => semFoco() && podeReceber(abridor) && focar(abridor), ESPERA);
      if (abridor) abridores.set(target, { abridor, voltar });
    });
    document.addEventListener(`ion${tipo}DidDismiss`, ({ target }) => {
      abridores.get(target)?.voltar();
      abridores.delete(target);
    });
  }
  return (mudancas) => {
    for (const [janela, aberta] of abridores) {
      // A sheet that is removed together with its page doesn't report that it closes.
      if (!(janela as Element).isConnected) abridores.delete(janela);
      const { abridor } = aberta;
      const mudanca = !abridor.isConnected && mudancaSem(abridor, mudancas);
      if (!mudanca || abridor.closest(FECHAM)) continue;
      const { nextSibling: seguinte } = mudanca;
      const lugares = lugaresAcima(mudanca, abridor);
      if (seguinte instanceof HTMLElement) lugares.unshift(seguinte);
      aberta.voltar = () => focarUmDe(lugares, paginaDe(mudanca));
    }
  };
}

function mudancaSem(perdido: Element, mudancas: MutationRecord[]): MutationRecord | undefined {
  return mudancas.find(
    ({ target, removedNodes }) =>
      target.isConnected && [...removedNodes].some((no) => no.contains(perdido)),
  );
}

function paginaDe({ target }: MutationRecord): Element {
  return (target as Element).closest('.ion-page') ?? document.body;
}

/**
 * Moves the focus to the first of these places that is in view, or else to the page's title, unless the page
 * has moved it itself.
 */
function focarUmDe(lugares: HTMLElement[], pagina: Element): void {
  setTimeout(() => {
    if (!semFoco()) return;
    const titulos = pagina.querySelectorAll<HTMLElement>(TITULOS);
    focar([...lugares, ...titulos].find(podeReceber));
  }, ESPERA);
}

/**
 * On a new page, a screen reader begins at the heading. On a page that is shown again, it continues at the
 * element that was used last. Ionic's own focus manager is not used, because it would scroll to that element.
 */
function focarPagina(entrada: HTMLElement): void {
  if (entrada.contains(document.activeElement)) return;
  // If this is a frame of tabs, take the open tab.
  const pagina =
    [...entrada.querySelectorAll<HTMLElement>('.ion-page')].findLast(aVista) ?? entrada;
  // In a window, the title may be an `h2` or `h3`.
  const titulos = entrada.closest('ion-modal, ion-popover')
    ? TITULOS
    : 'h1, [role="heading"][aria-level="1"]';
  const lugares = [titulos, 'header', 'main'].flatMap((seletor) => [
    ...pagina.querySelectorAll<HTMLElement>(seletor),
  ]);
  for (const lugar of [ultimos.get(pagina), ...lugares, pagina]) {
    if (!podeReceber(lugar)) continue;
    focar(lugar);
    // An element that isn't drawn can't take the focus. Then try the next one.
    if (lugar === document.activeElement) return;
  }
}

function aVista(elemento: HTMLElement): boolean {
  return elemento.isConnected && !elemento.closest(FORA_DE_VISTA);
}

function podeReceber(elemento: HTMLElement | null | undefined): elemento is HTMLElement {
  // After a tap, focus in a text field would open the phone's keyboard.
  return !!elemento && aVista(elemento) && !(porToque && elemento.matches(':read-write'));
}

/** Moves the focus to any element, even a heading, which normally can't have it. */
export function focar(destino: HTMLElement | null | undefined): void {
  if (destino && destino.tabIndex < 0) destino.tabIndex = -1;
  // After a tap, Safari would draw a focus ring around the element, although tapped buttons have none there.
  destino?.focus({ preventScroll: true, ...(porToque && { focusVisible: false }) });
  // A page that is covered by another can't take the focus yet. It gets it when it is shown again.
  const coberta = destino?.closest('.ion-page-hidden');
  if (destino && coberta) ultimos.set(coberta, destino);
}

/**
 * As `focar`, for an element in content that has just been added. The content becomes visible only a moment
 * later.
 */
export async function focarAoAparecer(destino: HTMLElement | null): Promise<void> {
  await destino?.closest<Element & Components.IonContent>('ion-content')?.getScrollElement();
  requestAnimationFrame(() => focar(destino));
}

export function semFoco(): boolean {
  return !document.activeElement || document.activeElement === document.body;
}

/**
 * The places that can take the focus of a removed element: the entry above it, then the headings above, the
 * nearest first.
 */
function lugaresAcima(mudanca: MutationRecord, perdido: Element): HTMLElement[] {
  const { target, previousSibling, removedNodes } = mudanca;
  let vizinho = previousSibling;
  while (vizinho && !(vizinho instanceof HTMLElement)) vizinho = vizinho.previousSibling;
  if (!vizinho?.isConnected) vizinho = null;
  const titulos = [...paginaDe(mudanca).querySelectorAll<HTMLElement>(TITULOS)].filter(
    (titulo) =>
      vizinho?.contains(titulo) ||
      (vizinho ?? target).compareDocumentPosition(titulo) & Node.DOCUMENT_POSITION_PRECEDING,
  );
  const removido = [...removedNodes].find((no) => no.contains(perdido)) as Element;
  if (vizinho?.localName !== removido.localName || vizinho.className !== removido.className) {
    return titulos.reverse();
  }
  const naEntrada = [vizinho, ...vizinho.querySelectorAll<HTMLElement>(FOCAVEIS)];
  const seguro = naEntrada.find(
    (um) =>
      um.matches(FOCAVEIS) &&
      !um.matches('input, select, textarea') &&
      um.className !== perdido.className,
  );
  return [...(seguro ? [seguro] : []), ...titulos.reverse()];
}
