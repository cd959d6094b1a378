import { semAnimacao } from './sem-animacao';
import { ignorarToqueDuplo } from './toque-duplo';

/** As their events name them. */
export const JANELAS = ['Modal', 'Popover', 'Alert', 'ActionSheet'];
const TIPOS = [...JANELAS, 'Loading', 'Toast'];
/** From the tap until a window stands, at most, in ms. */
const ABERTURA = 1000;

/** Whatever lies over the page now. */
export function janelasAbertas(): HTMLIonModalElement[] {
  const seletor = 'ion-modal, ion-popover, ion-alert, ion-action-sheet, ion-loading';
  return [...document.querySelectorAll<HTMLIonModalElement>(seletor)].filter(
    (janela) => !janela.classList.contains('overlay-hidden'),
  );
}

/** Marks the windows that are about the app, not about the member. */
export const DO_APLICATIVO = 'data-do-aplicativo';

/**
 * Closes the member's, and those that are about to open: whoever has asked for them has gone. What opens
 * once the next one is in stays.
 */
export function fecharTodas(entrou: () => boolean): void {
  const fechar = ({ target }: { target: EventTarget | null }) => {
    const janela = target as HTMLIonModalElement;
    if (!janela.hasAttribute(DO_APLICATIVO)) void janela.dismiss();
  };
  const aoAbrir = (evento: Event) => entrou() || fechar(evento);
  for (const janela of janelasAbertas()) fechar({ target: janela });
  for (const tipo of JANELAS) document.addEventListener(`ion${tipo}DidPresent`, aoAbrir);
  setTimeout(() => {
    for (const tipo of JANELAS) document.removeEventListener(`ion${tipo}DidPresent`, aoAbrir);
  }, ABERTURA);
}

/** The windows that close with an answer alone. */
export const aResponder = new WeakSet<object>();

/**
 * Before a page opens that they have not led to. What has to be answered, or holds
 * something typed, is waited for: `aoEsperar` tells the member, to whom nothing would seem to happen.
 */
export async function fecharJanelas(aoEsperar: () => unknown): Promise<void> {
  for (const janela of janelasAbertas().reverse()) {
    // It goes by itself.
    if (janela.matches('ion-loading')) continue;
    const fim = janela.onDidDismiss();
    if (aResponder.has(janela) || janela.querySelector('.ng-dirty')) aoEsperar();
    else void janela.dismiss();
    await fim;
  }
}

/** For the start of the app: what every window does, whoever opens it. */
export function cuidarDasJanelas(): void {
  document.addEventListener('ionModalWillPresent', ({ target }) => nomear(target as Element));
  for (const tipo of TIPOS) {
    document.addEventListener(`ion${tipo}DidDismiss`, ({ target }) => mostrarPagina(target));
  }
  soADeCima();
  // A slow phone shows a window long after the tap that asked for it. What lies beneath one that closes
  // comes up under the finger, too.
  for (const tipo of ['Modal', 'Popover']) {
    document.addEventListener(`ion${tipo}WillPresent`, ignorarToqueDuplo);
    document.addEventListener(`ion${tipo}WillDismiss`, ignorarToqueDuplo);
  }
  // Most answers come at once: the loading sign must not cover the page until it has faded in and out.
  document.addEventListener('ionLoadingWillPresent', ({ target }) => {
    const sinal = target as HTMLIonLoadingElement;
    sinal.enterAnimation = sinal.leaveAnimation = semAnimacao;
  });
  if (!matchMedia('(prefers-reduced-motion: reduce)').matches) return;
  // Ionic's animations then have no length. When a tab opens at the same moment, the browser never
  // tells the end of such a one, and Ionic would leave the window over the page for good.
  for (const tipo of TIPOS) {
    document.addEventListener(`ion${tipo}WillDismiss`, ({ target }) => {
      (target as HTMLIonModalElement).leaveAnimation = semAnimacao;
    });
  }
}

/**
 * Ionic hides the page beneath a window from screen readers, but no other window: without this they would read
 * on in a form beneath its calendar, and send it.
 */
function soADeCima(): void {
  let pilha: Element[] = [];
  const atualizar = () => {
    pilha = pilha.filter((janela) => janela.isConnected);
    for (const janela of pilha) janela.toggleAttribute('inert', janela !== pilha.at(-1));
  };
  // A sheet that goes with its page or form doesn't tell that it closes.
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

/** Modals that say nothing of themselves are read aloud by their first heading. */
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
