import type { Components } from '@ionic/core';

import { JANELAS } from '#core/overlays/janelas';

const FOCAVEIS = 'a[href], button, input, select, textarea, summary, [tabindex]';
const TITULOS = 'h1, h2, h3';
const FECHAM = '.ion-page, ion-toast, ion-alert';
const FORA_DE_VISTA = '[hidden], .ion-page-hidden, .overlay-hidden';

/** How long a page has to take the focus to a better place of its own, in ms. */
const ESPERA = 100;

/** The member taps, and works by no keyboard. */
let porToque = false;

/** Where each page was left. */
const ultimos = new WeakMap<Element, HTMLElement>();

/**
 * For the start of the app: "Remover" is gone once it has done its work, and the focus would go with it,
 * to nowhere. It passes to the entry above, or to the heading. What has only changed its place keeps it.
 * Never to what does the same to another entry, for whoever presses the key a moment longer, nor to a field,
 * which would open the keyboard.
 */
export function passarOFoco(): void {
  let ultimo: HTMLElement | null = null;
  const aoFechar = guardarAbridores(() => ultimo);
  for (const evento of ['pointerdown', 'keydown']) {
    document.addEventListener(evento, () => (porToque = evento === 'pointerdown'), true);
  }
  // Not every browser gives the focus to a button that is tapped.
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
  // Ionic's event does not bubble, but the document sees it on its way down.
  document.addEventListener(
    'ionViewDidEnter',
    // Once it is drawn: before, the browser would lay the page out a second time just for the focus.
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
 * A window gives the focus back to what has opened it. Where that has gone meanwhile, with an entry that was
 * deleted in the window, it passes to the next entry. The function takes what changes on the pages.
 */
function guardarAbridores(ultimo: () => HTMLElement | null): (mudancas: MutationRecord[]) => void {
  const abridores = new Map<EventTarget | null, { abridor: HTMLElement; voltar: () => void }>();
  for (const tipo of JANELAS) {
    document.addEventListener(`ion${tipo}WillPresent`, ({ target }) => {
      const abridor = ultimo();
      // An iPhone gives no focus to what is tapped: the window then knows no place to give it back to.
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
      // A sheet that goes with its page doesn't tell that it closes.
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

/** Unless the page takes the focus to a better place: the first that is in view, or else the page's title. */
function focarUmDe(lugares: HTMLElement[], pagina: Element): void {
  setTimeout(() => {
    if (!semFoco()) return;
    const titulos = pagina.querySelectorAll<HTMLElement>(TITULOS);
    focar([...lugares, ...titulos].find(podeReceber));
  }, ESPERA);
}

/**
 * A screen reader begins a new page at its heading, and goes on with one that was left at what was tapped last
 * there. Ionic's own focus manager scrolls there, away from where the member was.
 */
function focarPagina(entrada: HTMLElement): void {
  if (entrada.contains(document.activeElement)) return;
  // In a frame of tabs the page is the open one.
  const pagina =
    [...entrada.querySelectorAll<HTMLElement>('.ion-page')].findLast(aVista) ?? entrada;
  // A window begins at a lesser heading.
  const titulos = entrada.closest('ion-modal, ion-popover')
    ? TITULOS
    : 'h1, [role="heading"][aria-level="1"]';
  const lugares = [titulos, 'header', 'main'].flatMap((seletor) => [
    ...pagina.querySelectorAll<HTMLElement>(seletor),
  ]);
  for (const lugar of [ultimos.get(pagina), ...lugares, pagina]) {
    if (!podeReceber(lugar)) continue;
    focar(lugar);
    // What is not drawn takes none.
    if (lugar === document.activeElement) return;
  }
}

function aVista(elemento: HTMLElement): boolean {
  return elemento.isConnected && !elemento.closest(FORA_DE_VISTA);
}

function podeReceber(elemento: HTMLElement | null | undefined): elemento is HTMLElement {
  // The phone would open its keyboard for a field.
  return !!elemento && aVista(elemento) && !(porToque && elemento.matches(':read-write'));
}

/** Puts the focus on what can't be pressed, too, such as a heading. */
export function focar(destino: HTMLElement | null | undefined): void {
  if (destino && destino.tabIndex < 0) destino.tabIndex = -1;
  // Safari would draw a ring around it, since a button that is tapped has no focus there.
  destino?.focus({ preventScroll: true, ...(porToque && { focusVisible: false }) });
  // A page that lies beneath another can't take it yet: it goes on there once it is shown again.
  const coberta = destino?.closest('.ion-page-hidden');
  if (destino && coberta) ultimos.set(coberta, destino);
}

/** The same in a content that has just been drawn: it shows what it holds a moment later. */
export async function focarAoAparecer(destino: HTMLElement | null): Promise<void> {
  await destino?.closest<Element & Components.IonContent>('ion-content')?.getScrollElement();
  requestAnimationFrame(() => focar(destino));
}

export function semFoco(): boolean {
  return !document.activeElement || document.activeElement === document.body;
}

/** Where the removed one stood: the entry above it, then the headings above, the nearest first. */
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
