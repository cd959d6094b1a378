import type { Page } from '@playwright/test';

import type { Backend } from '../backend/backend.ts';
import { expect } from './app.ts';

/** Opens a select by its label, and takes an option. */
export async function escolher(page: Page, campo: string, opcao: string): Promise<void> {
  await page.getByRole('button', { name: new RegExp(`^${campo}`) }).click();
  await page.locator('ion-modal').getByText(opcao, { exact: true }).click();
}

export async function preencher(page: Page, campos: Record<string, string>): Promise<void> {
  for (const [name, texto] of Object.entries(campos)) {
    await page.getByRole('textbox', { name: new RegExp(`^${name}( \\(|$)`) }).fill(texto);
  }
}

/** Into one of the page's fields for files, counted from 0. */
export async function anexar(page: Page, name = 'pedido.pdf', campo = 0): Promise<void> {
  await page
    .locator('custom-input-file')
    .nth(campo)
    .getByRole('button', { name: 'Anexar' })
    .click();
  const escolha = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Selecionar um arquivo' }).click();
  await (
    await escolha
  ).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
  await expect(page.getByRole('button', { name: `${name} 1 KB` })).toBeVisible();
}

/** Keeps the answers from this address back, until the function that it gives is called. */
export async function segurar(page: Page, endereco: string | RegExp): Promise<() => void> {
  let soltar = (): void => undefined;
  const solto = new Promise<void>((resolve) => (soltar = resolve));
  await page.route(endereco, (rota) => solto.then(() => rota.fallback()));
  return soltar;
}

/** The bodies of what the app has sent to a path that holds this text. */
export function enviados(backend: Backend, caminho: string): unknown[] {
  return backend.requests.filter(({ path }) => path.includes(caminho)).map(({ body }) => body);
}
