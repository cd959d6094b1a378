import { setTimeout } from 'node:timers/promises';

import type { Locator, Page } from '@playwright/test';

import type { Backend } from '../backend/backend.ts';
import { expect } from './app.ts';

/** A button by its whole name, or by a pattern. */
export function botao(where: Page | Locator, name: string | RegExp): Locator {
  return where.getByRole('button', { name, exact: true });
}

/** A text field by its whole label, or by a pattern. */
export function campo(page: Page, name: string | RegExp): Locator {
  return page.getByRole('textbox', { name, exact: true });
}

/** A text in view, not on the pages that lie beneath. */
export function texto(page: Page, procurado: string | RegExp): Locator {
  return page.getByText(procurado).filter({ visible: true }).first();
}

/** The window on top of the page. */
export function janela(page: Page): Locator {
  return page.locator('ion-modal.show-modal');
}

/** Taps buttons one after another. */
export async function tocar(page: Page, ...nomes: (string | RegExp)[]): Promise<void> {
  for (const nome of nomes) await botao(page, nome).last().click();
}

/** Taps a button of the window on top, and waits for the window to go. */
export async function responder(page: Page, resposta: string | RegExp): Promise<void> {
  const alvo = botao(janela(page), resposta).last();
  await alvo.click();
  await alvo.waitFor({ state: 'detached' });
}

/** Opens a list by the beginning of its label, and takes an option. */
export async function escolher(
  page: Page,
  lista: string | RegExp,
  opcao: string | RegExp,
): Promise<void> {
  await botao(page, typeof lista === 'string' ? new RegExp(`^${lista}`) : lista).click();
  await escolherOpcao(page, opcao);
}

/** Takes an option of the list that is open, or about to open, and waits for the list to go. */
export async function escolherOpcao(page: Page, opcao: string | RegExp): Promise<void> {
  const alvo = page.getByText(opcao, { exact: true });
  const lista = janela(page).filter({ has: alvo });
  // Wait for this very list to close: the next window may have the same option.
  const aberta = await lista.elementHandle();
  await lista.locator(alvo).click();
  await aberta?.waitForElementState('hidden');
}

/** Fills text fields by their labels, whatever follows these in brackets. */
export async function preencher(page: Page, campos: Record<string, string>): Promise<void> {
  for (const [name, texto] of Object.entries(campos)) {
    await page.getByRole('textbox', { name: new RegExp(`^${name}( \\(|$)`) }).fill(texto);
  }
}

/** Attaches a file to the field whose button names the document, or to the one at a place from 0. */
export async function anexar(
  page: Page,
  documento: string | number = 0,
  name = 'nota.pdf',
): Promise<void> {
  await (
    typeof documento === 'string'
      ? botao(page, `Anexar ${documento}`)
      : page.locator('custom-input-file').nth(documento).locator('button:has(.fa-paperclip)')
  ).click();
  const escolha = page.waitForEvent('filechooser');
  await botao(page, 'Selecionar um arquivo').click();
  await (
    await escolha
  ).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
  await expect(botao(page, `${name} 1 KB`)).toBeVisible();
  await expect(janela(page)).toHaveCount(0);
}

/** A day that can still be chosen in a calendar, the last one. */
export function diaLivre(page: Page): Locator {
  return page.getByRole('grid').getByRole('button', { disabled: false }).last();
}

/** Holds back the answers from this URL until the returned function is called. */
export async function segurar(page: Page, endereco: string | RegExp): Promise<() => void> {
  let soltar = (): void => undefined;
  const solto = new Promise<void>((resolve) => (soltar = resolve));
  await page.route(endereco, (rota) => solto.then(() => rota.fallback()));
  return soltar;
}

/**
 * Lets the page's clock run on until this is in view, but not until the app gives up the request itself: that takes
 * minutes. Needs `page.clock.install()`.
 */
export async function esperarPor(page: Page, alvo: Locator): Promise<void> {
  await expect(async () => {
    await page.clock.fastForward(4000);
    await expect(alvo).toBeVisible({ timeout: 500 });
  }).toPass({ timeout: 15_000, intervals: [0] });
}

/** Delays all requests to this URL by `ms`. */
export async function atrasar(page: Page, endereco: RegExp, ms: number): Promise<void> {
  await page.route(endereco, async (rota) => {
    await setTimeout(ms);
    await rota.fallback();
  });
}

/** The back end carries out what is sent to this URL, but its answer gets lost on the way. */
export async function perderResposta(page: Page, endereco: string, status = 504): Promise<void> {
  await page.route(endereco, async (rota) => {
    if (rota.request().method() === 'GET') return rota.fallback();
    await rota.fetch();
    await rota.fulfill({ status });
  });
}

/** The bodies that the app has sent to paths that end with this text, or match this pattern. */
export function enviados(backend: Backend, fim: string | RegExp): unknown[] {
  return backend.requests
    .filter(
      ({ method, path }) =>
        method !== 'GET' && (typeof fim === 'string' ? path.endsWith(fim) : fim.test(path)),
    )
    .map(({ body }) => body);
}
