import type { Locator, Page } from '@playwright/test';

import type { Backend } from '../../backend/backend.ts';

/** Taps these buttons one after another; a text is a button's whole name. */
export async function tocar(page: Page, ...nomes: (string | RegExp)[]): Promise<void> {
  for (const name of nomes) {
    await page.getByRole('button', { name, exact: true }).last().click();
  }
}

/** The same in the window that lies over the page, which then closes. */
export async function responder(page: Page, name: string | RegExp): Promise<void> {
  const botao = page.locator('ion-modal').getByRole('button', { name, exact: true }).last();
  await botao.click();
  await botao.waitFor({ state: 'detached' });
}

export async function escolher(page: Page, campo: string, opcao: string): Promise<void> {
  await page.locator('custom-select-input', { hasText: campo }).getByRole('button').click();
  await responder(page, opcao);
}

/** Not of the pages that lie beneath. */
export function texto(page: Page, procurado: string | RegExp): Locator {
  return page.getByText(procurado).filter({ visible: true }).first();
}

export function diaLivre(page: Page): Locator {
  return page.getByRole('grid').getByRole('button', { disabled: false }).last();
}

export function enviados(backend: Backend, method: string, fim: string): unknown[] {
  return backend.requests
    .filter((pedido) => pedido.method === method && pedido.path.endsWith(fim))
    .map(({ body }) => body);
}
