import { semAnimacao } from './sem-animacao';
import { ignorarToqueDuplo } from './toque-duplo';

/** The types of windows, as Ionic names them in its events (`ionModalDidPresent`). */
export const JANELAS = ['Modal', 'Popover', 'Alert', 'ActionSheet'];
const TIPOS = [...JANELAS, 'Loading', 'Toast'];
/** In ms. The longest time between a tap and the window that it opens. */
const ABERTURA = 1000;

/** All windows that are open over the page, including the loading sign. */
export function janelasAbertas(): HTMLIonModalElement[] {
  const seletor = 'ion-modal, ion-popover, ion-alert, ion-action-sheet, ion-loading';
  return [...document.querySelectorAll<HTMLIonModalElement>(seletor)].filter(
    (janela) => !janela.classList.contains('overlay-hidden'),
  );
}

/**
 * Marks windows that are about the app, such as a new version, not about the member. They stay open when a
 * session ends.
 */
export const DO_APLICATIVO = 'data-do-aplicativo';

/**
 * Closes the member's windows when their session ends, also those that are about to open. As soon as the next
 * member has logged in (`entrou`), new windows stay open.
 */
export function fecharTodas(entrou: () => boolean): void {
  const fechar = ({ target }: { target: EventTarget | null }) => {
    const janela = target as HTMLIonModalElement;
    if (!janela.hasAttribute(DO_APLICATIVO)) void janela.dismiss();
  };
  const aoAbrir = (evento: Event) => entrou() || fechar(evento);
  for (const janela of janelasAbertas()) fechar({ target: janela });
  const fim = new AbortController();
  for (const tipo of JANELAS)
    document.addEventListener(`ion${tipo}DidPresent`, aoAbrir, { signal: fim.signal });
  setTimeout(() => fim.abort(), ABERTURA);
}

/** The windows that close only when the member answers. */
export const aResponder = new WeakSet<object>();

/**
 * Closes all windows before a page opens that has nothing to do with them. If a window needs an answer or holds
 * something typed, waits until the member closes it. `aoEsperar` then tells them why nothing happens.
 */
export async function fecharJanelas(aoEsperar: () => unknown): Promise<void> {
  for (const janela of janelasAbertas().reverse()) {
    // The loading sign closes by itself.
    if (janela.matches('ion-loading')) continue;
    const fim = janela.onDidDismiss();
    if (aResponder.has(janela) || janela.querySelector('.ng-dirty')) aoEsperar();
    else void janela.dismiss();
    await fim;
  }
}

/** Call this when the app starts. It does what every window needs, whoever opens it. */
export function cuidarDasJanelas(): void {
  document.addEventListener('ionModalWillPresent', ({ target }) => nomear(target as Element));
  for (const tipo of TIPOS) {
    document.addEventListener(`ion${tipo}DidDismiss`, ({ target }) => mostrarPagina(target));
  }
  soADeCima();
  // On a slow phone a window may appear long after the tap that has opened it. And when a window closes, the
  // page below appears under the member's finger. In both cases a second tap would hit something else.
  for (const tipo of ['Modal', 'Popover']) {
    document.addEventListener(`ion${tipo}WillPresent`, () => ignorarToqueDuplo());
    document.addEventListener(`ion${tipo}WillDismiss`, () => ignorarToqueDuplo());
  }
  // Most answers come at once. With its animations, the loading sign would cover the page longer than the
  // request takes.
  document.addEventListener('ionLoadingWillPresent', ({ target }) => {
    const sinal = target as HTMLIonLoadingElement;
    sinal.enterAnimation = sinal.leaveAnimation = semAnimacao;
  });
  if (!matchMedia('(prefers-reduced-motion: reduce)').matches) return;
  // With reduced motion, Ionic's animations take no time. If a tab opens at the same moment, the browser may
  // never report the end of such an animation. Ionic would then leave the closed window over the page.
  for (const tipo of TIPOS) {
    document.addEventListener(`ion${tipo}WillDismiss`, ({ target }) => {
      (target as HTMLIonModalElement).leaveAnimation = semAnimacao;
    });
  }
}

/**
 * Ionic hides the page below a window from screen readers, but no other window. Without this function they
 * would read on in a form below its calendar, and could send the form.
 */
function soADeCima(): void {
  let pilha: Element[] = [];
  const atualizar = () => {
    pilha = pilha.filter((janela) => janela.isConnected);
    for (const janela of pilha) janela.toggleAttribute('inert', janela !== pilha.at(-1));
  };
  // A sheet that is removed together with its page or form doesn't report that it closes.
  const sumico = new MutationObserver(atualizar);
  const empilhar = ({ type, target }: Event) => {
    const janela = target as Element;
    pilha = pilha.filter((outra) => outra !== janela);
    if (type.endsWith('WillPresent')) {
      pilha.push(janela);
      if (janela.parentElement) sumico.observe(janela.parentElement, { childList: true });
    }
    atualizar();
  };
  for (const tipo of JANELAS) {
    document.addEventListener(`ion${tipo}WillPresent`, empilhar);
    document.addEventListener(`ion${tipo}WillDismiss`, empilhar);
  }
}

/** Modals without a name of their own get that of their first heading, for screen readers. */
function nomear(modal: Element): void {
  const dialogo = modal.shadowRoot?.querySelector('[role="dialog"]');
  if (!dialogo || dialogo.hasAttribute('aria-label')) return;
  const titulo = modal.querySelector('h1, h2, h3, ion-title')?.textContent.trim();
  dialogo.setAttribute('aria-label', titulo || 'Opções');
}

/** Two windows that close at the same time would leave the page hidden from screen readers. */
function mostrarPagina(fechada: EventTarget | null): void {
  if (janelasAbertas().some((janela) => janela !== fechada)) return;
  document.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
}
