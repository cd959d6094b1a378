/*
 * Holds the steps that the reimbursement tests share: they fill in parts of the form, move it on
 * and read its stored draft.
 */
import type { Page } from '@playwright/test';

import { brazilian, day } from '../../backend/dates.ts';
import { expect } from '../app.ts';
import { botao, campo, escolher, texto } from '../steps.ts';

/**
 * Counts from today: `dia(-3)` is three days ago and `dia(5)` is in five days.
 */
export function dia(offset: number): string {
  return brazilian(day(offset));
}

/** Taps "Próximo", and waits for the step with this title. */
export async function proximo(page: Page, titulo?: string): Promise<void> {
  await botao(page, 'Próximo').click();
  if (titulo) await expect(page.getByRole('heading', { level: 1, name: titulo })).toBeVisible();
}

/**
 * Waits for the address, so that the caller goes on with the lookup finished.
 */
export async function digitarCep(page: Page): Promise<void> {
  await campo(page, 'CEP').fill('01310100');
  await expect(texto(page, /São Paulo, SP, 01310-100/)).toBeVisible();
}

export async function digitarConta(page: Page, conta = '30918'): Promise<void> {
  await escolher(page, 'Banco', /Banco Serra Azul/);
  await campo(page, /^Agência/).fill('4821');
  await campo(page, 'Conta').fill(conta);
  await page.getByRole('group', { name: 'Dígito da conta' }).getByRole('textbox').fill('7');
}

/** The drafts of requests as the phone stores them, encrypted. */
export function rascunhos(page: Page): Promise<unknown> {
  // Runs in the browser, so the helper has to be defined inside: functions of the test can't be
  // reached from there.
  return page.evaluate(async () => {
    const resultado = <T>(pedido: IDBRequest<T>) =>
      new Promise<T>((resolve) => (pedido.onsuccess = () => resolve(pedido.result)));
    const banco = await resultado(indexedDB.open('__orbeldb'));
    const valores = banco.transaction('valores').objectStore('valores');
    const chaves = await resultado(valores.getAllKeys());
    // The key only begins with this name. Without a draft the result is undefined.
    const chave = chaves.find((uma) => String(uma).startsWith('RASCUNHOS_DE_REEMBOLSO'));
    const guardado = chave && (await resultado(valores.get(chave)));
    // An open connection could block a later upgrade or deletion of the database.
    banco.close();
    return guardado;
  });
}
