import { janelasAbertas } from '#core/overlays/janelas';

/**
 * Text fields. Those with `enterkeyhint` are searches and fields with suggestions, which handle Enter
 * themselves.
 */
const CAMPO = 'input:read-write:not([enterkeyhint])';
/** The main button, which sends a form. The other buttons have an outline, a light background or none. */
const PRINCIPAL =
  ':is(.ui-button, ion-button):not(.is-outline, .is-text, .is-quiet, .is-small, [fill=outline], [fill=clear])';
/** The browser scrolls these by itself while the pointer or the focus is in them. */
const ROLAM = 'ion-content, .rolavel';

/** The last key. */
let anterior = '';

/**
 * Call this when the app starts, if there is a mouse.
 *
 * On a page, only the content scrolls, and the main button is outside the form. So the browser doesn't know
 * what to scroll while the pointer or the focus is in the header, nor which button to press at Enter.
 */
export function mouseETeclado(): void {
  addEventListener('wheel', girar, { passive: true });
  addEventListener('keydown', teclar);
  // Only a finger may pull the page down to reload it. With a mouse, the same movement selects text.
  addEventListener(
    'pointerdown',
    ({ pointerType }) => {
      for (const puxador of document.querySelectorAll('ion-refresher')) {
        puxador.disabled = pointerType === 'mouse';
      }
    },
    true,
  );
}

function girar({ target, ctrlKey, deltaY }: WheelEvent): void {
  // With Ctrl, the mouse wheel zooms the page.
  if (!ctrlKey && !(target as Element).closest(ROLAM)) rolagem()?.scrollBy(0, deltaY);
}

function teclar(evento: KeyboardEvent): void {
  const { key, ctrlKey, altKey, metaKey } = evento;
  const deNovo = key === anterior;
  anterior = key;
  if (evento.defaultPrevented || evento.isComposing || ctrlKey || altKey || metaKey) return;
  const alvo = evento.composedPath()[0] as HTMLElement;
  // The focus is on nothing that handles keys: on a heading, or nowhere.
  const livre = alvo.tabIndex < 0;
  if (key === 'Enter') {
    // Many people press Enter twice. The second Enter must not press a button that has only just appeared, just
    // as `ignorarToqueDuplo` ignores a second tap.
    const segundo = evento.repeat || (deNovo && !!document.querySelector('.toque-duplo'));
    if (alvo.matches(CAMPO)) enviar(alvo as HTMLInputElement, evento, segundo);
    else if (segundo && alvo.matches('button, a')) evento.preventDefault();
  } else if (livre && /^[\p{L}\d]$/u.test(key)) {
    campoVazio()?.focus();
  } else if (!alvo.matches('input, textarea') && (livre || key !== ' ')) {
    if (!(evento.target as Element).closest(ROLAM)) rolar(evento);
  }
}

function enviar(campo: HTMLInputElement, evento: Event, segundo: boolean): void {
  // If the form has a submit button, the browser presses it by itself.
  const partes = [...(campo.form ?? [])] as HTMLInputElement[];
  if (partes.some(({ type }) => type === 'submit')) return;
  const janela = campo.closest('ion-modal, ion-popover');
  const botao = janela
    ? janela.querySelector<HTMLElement>(PRINCIPAL)
    : campo.closest('.ion-page')?.querySelector<HTMLElement>(`ion-footer ${PRINCIPAL}`);
  if (!botao) return;
  // The browser would send a form with a single field, even if its button is disabled.
  evento.preventDefault();
  botao.scrollIntoView({ block: 'nearest' });
  const { x, y, width, height } = botao.getBoundingClientRect();
  // Enter presses only what a click would reach: the button may lie under a loading sign.
  const alcancado = document.elementFromPoint(x + width / 2, y + height / 2);
  if (segundo || !botao.contains(alcancado)) return;
  // Some fields hand over their value when they lose the focus.
  (botao.shadowRoot?.querySelector<HTMLElement>('.button-native') ?? botao).focus();
  botao.click();
}

/**
 * The first empty field on the log-in page, or in a window with a search. Members can type there without a
 * click.
 */
function campoVazio(): HTMLElement | undefined {
  const janela = janelasAbertas().at(-1);
  if (janela ? !janela.querySelector('[enterkeyhint=search]') : location.pathname !== '/login') {
    return undefined;
  }
  const campos = (janela ?? document).querySelectorAll<HTMLInputElement>('input:read-write');
  return [...campos].find((campo) => !campo.value && campo.getClientRects().length);
}

function rolar(evento: KeyboardEvent): void {
  const parte = rolagem();
  if (!parte) return;
  const tela = 0.9 * parte.clientHeight;
  const passos: Record<string, number | undefined> = {
    ArrowDown: 40,
    ArrowUp: -40,
    PageDown: tela,
    PageUp: -tela,
    ' ': evento.shiftKey ? -tela : tela,
    End: parte.scrollHeight,
    Home: -parte.scrollHeight,
  };
  const passo = passos[evento.key];
  if (!passo) return;
  // After a click on a text no element has the focus, but the browser scrolls too. Together they would leave a
  // screenful out.
  evento.preventDefault();
  parte.scrollBy(0, passo);
}

/** The element that scrolls: in the window in front, or else on the page. */
function rolagem(): Element | undefined {
  return [...(janelasAbertas().at(-1) ?? document).querySelectorAll(ROLAM)]
    .map((parte) => parte.shadowRoot?.querySelector('.inner-scroll') ?? parte)
    .find(({ scrollHeight, clientHeight }) => scrollHeight > clientHeight);
}
