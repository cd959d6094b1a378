import type { Page } from '@playwright/test';

import type { Backend } from '../../backend/backend.ts';
import { brazilian, day } from '../../backend/dates.ts';
import { expect } from '../app.ts';

export function botao(page: Page, name: string | RegExp) {
  return page.getByRole('button', { name, exact: true });
}

export function campo(page: Page, name: string | RegExp) {
  return page.getByRole('textbox', { name, exact: true });
}

export function texto(page: Page, text: string | RegExp) {
  return page.getByText(text).filter({ visible: true }).first();
}

export function janela(page: Page) {
  return page.locator('ion-modal.show-modal');
}

export function dia(offset: number): string {
  return brazilian(day(offset));
}

export async function escolher(page: Page, lista: string, opcao: string): Promise<void> {
  await botao(page, new RegExp(`^${lista}`)).click();
  await janela(page).getByText(opcao).click();
  await expect(janela(page)).toHaveCount(0);
}

/** Answers the window on top, and waits for it to go. */
export async function responder(page: Page, resposta: string): Promise<void> {
  const alvo = janela(page).getByRole('button', { name: resposta, exact: true });
  await alvo.click();
  await expect(alvo).toHaveCount(0);
}

export async function anexar(page: Page, documento: string, name = 'nota.pdf'): Promise<void> {
  await botao(page, `Anexar ${documento}`).click();
  const escolha = page.waitForEvent('filechooser');
  await botao(page, 'Selecionar um arquivo').click();
  await (
    await escolha
  ).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
  await expect(botao(page, `${name} 1 KB`)).toBeVisible();
  await expect(janela(page)).toHaveCount(0);
}

/** Goes on, and waits for the step of that title. */
export async function proximo(page: Page, titulo?: string): Promise<void> {
  await botao(page, 'Próximo').click();
  if (titulo) await expect(page.getByRole('heading', { level: 1, name: titulo })).toBeVisible();
}

export async function digitarCep(page: Page): Promise<void> {
  await campo(page, 'CEP').fill('01310100');
  await expect(texto(page, /São Paulo, SP, 01310-100/)).toBeVisible();
}

export async function digitarConta(page: Page, conta = '30918'): Promise<void> {
  await escolher(page, 'Banco', 'Banco Serra Azul');
  await campo(page, /^Agência/).fill('4821');
  await campo(page, 'Conta').fill(conta);
  await page.getByRole('group', { name: 'Dígito da conta' }).getByRole('textbox').fill('7');
}

/** The bodies that were posted to a path with that ending, or of that form. */
export function enviados(backend: Backend, fim: string | RegExp): unknown[] {
  return backend.requests
    .filter(
      ({ method, path }) =>
        method === 'POST' && (typeof fim === 'string' ? path.endsWith(fim) : fim.test(path)),
    )
    .map(({ body }) => body);
}
