import type { AxeResults, RunOptions } from 'axe-core';

declare const axe: { run(context: Document, options: RunOptions): Promise<AxeResults> };

interface Opening {
  address: string;
  records: Record<string, unknown>;
  /** Whether the page opens on top of the one that is shown. Otherwise that one closes. */
  above?: boolean;
}

interface Modal extends HTMLElement {
  dismiss(): Promise<boolean>;
}

/** Opens a URL inside the running app, which takes a fraction of the time of a reload. Runs in the page. */
export async function openInApp({ address, records, above }: Opening): Promise<void> {
  const shown = () => [
    ...document.querySelectorAll(
      'ion-router-outlet .ion-page:not(.ion-page-hidden, .ion-page-invisible, :has(.ion-page))',
    ),
  ];
  const before = shown();
  const { pathname } = new URL(address, location.href);
  const wasThere = location.pathname === pathname;
  // Close the open windows: a question that waits for an answer would keep its page open.
  for (const modal of document.querySelectorAll<Modal>('ion-modal')) await modal.dismiss();
  // Raise the router's page number by one, as the router does. It needs the right number to go back if the page
  // on screen refuses to be left.
  const { ɵrouterPageId = 0, trilha = [location.pathname] } = (history.state ?? {}) as {
    ɵrouterPageId?: number;
    trilha?: string[];
  };
  const state = {
    ɵrouterPageId: ɵrouterPageId + 1,
    ...(above && { trilha: [...trilha, pathname] }),
  };
  history.pushState(state, '', address);
  dispatchEvent(new PopStateEvent('popstate', { state: { navigationId: 1, ...records } }));

  const end = performance.now() + 5000;
  // Wait for another page to appear. If the URL is already open, or the app leads elsewhere, none may appear:
  // then stop after 30 frames.
  for (let stays = 0; stays < 30 && performance.now() < end;) {
    if (shown().some((page) => !before.includes(page))) return;
    if (wasThere || location.pathname !== pathname) stays++;
    await new Promise(requestAnimationFrame);
  }
}

/** What is wrong with the page that is shown. Runs in the page. */
export async function findFaults(): Promise<string[]> {
  await new Promise(requestAnimationFrame);
  const shown = (element: Element) => element.checkVisibility();

  const pictures = [...document.images]
    .filter((image) => shown(image) && image.complete && image.naturalWidth === 0)
    .map((image) => `broken picture ${image.getAttribute('src')}`);

  const wide = [...document.querySelectorAll('ion-content')]
    .filter(shown)
    .map((content) => content.shadowRoot?.querySelector('.inner-scroll') ?? content)
    .filter((scroll) => scroll.scrollWidth > scroll.clientWidth)
    .map((scroll) => `scrolls sideways: ${scroll.scrollWidth} of ${scroll.clientWidth} px`);

  const nonsense = document.body.innerText
    .split('\n')
    .filter((line) => /\b(undefined|null|NaN)\b|\[object /.test(line))
    .map((line) => `nothing that members can read: ${line}`);

  const failures = [...document.querySelectorAll<HTMLElement>('app-falha')]
    .filter(shown)
    .map((failure) => `failure: ${failure.innerText.split('\n')[0]}`);

  const { violations } = await axe.run(document, { resultTypes: ['violations'] });
  const barriers = violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ help, nodes }) => nodes.map(({ target }) => `${help}: ${target.join(' ')}`));

  return [...pictures, ...wide, ...nonsense, ...failures, ...barriers];
}

/**
 * Lists the texts, buttons, fields and pictures that are wider than the column in which they stand on wide
 * screens. Runs in the page.
 */
export function findStretched(): string[] {
  const parts = document.querySelectorAll('ion-content, ion-footer, ion-modal, ion-popover');
  return [...parts]
    .flatMap((part) => [...part.querySelectorAll('h1, h2, p, button, input, ion-button, img')])
    .filter((element) => element.checkVisibility() && element.getBoundingClientRect().width > 700)
    .map(({ tagName, className }) => `wider than the column: ${tagName} ${className}`);
}
