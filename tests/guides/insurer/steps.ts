import type { Locator, Page } from '@playwright/test';

import { expect } from '../../app.ts';

export const button = (where: Page | Locator, name: string | RegExp) =>
  where.getByRole('button', { name });

export const card = (page: Page, name: string) =>
  page.getByRole('article').filter({ hasText: name });

/** In the list that is open, or about to open. */
export async function pick(page: Page, option: string): Promise<void> {
  const sheet = page.locator('ion-modal').filter({ hasText: option });
  await sheet.getByText(option, { exact: true }).click();
  await expect(sheet).toHaveCount(0);
}

export async function choose(page: Page, field: RegExp, option: string): Promise<void> {
  await button(page, field).click();
  await pick(page, option);
}

export async function chooseAddress(page: Page, field: RegExp): Promise<void> {
  await button(page, field).click();
  await page.getByRole('textbox', { name: 'Busca' }).fill('Augusta');
  await button(page, /Rua Augusta, 1500/).click();
  await expect(button(page, field)).toContainText('Rua Augusta, 1500');
}

export async function search(page: Page, careType: string, specialty?: string): Promise<void> {
  await page.goto('/guia-medico-seguros/home');
  await choose(page, /Qual atendimento/, careType);
  if (specialty) await choose(page, /^Especialidade/, specialty);
  await chooseAddress(page, /Buscar perto de/);
  await button(page, /^Buscar$/).click();
}

/** From the older guide's home, with the address of a saved place. */
export async function searchFamilyDoctors(page: Page): Promise<void> {
  await page.goto('/guia-medico-seguros-old/home');
  await button(page, /^Casa/).click();
  await pick(page, 'Clara Lima Souza');
  await pick(page, 'Médico de Família');
  await button(page, 'Ver resultados').click();
}

/** Up to the confirmation page, with a doctor who isn't the family's yet. */
export async function chooseTime(page: Page, doctor: string): Promise<void> {
  await searchFamilyDoctors(page);
  await button(card(page, doctor), 'Agendar online').click();
  await button(page, 'Sim').click();
  await button(page, '09:30').click();
}

/** A page that no button leads to, in place of the one shown. A high id keeps those beneath. */
export async function openInstead(page: Page, address: string, records = {}): Promise<void> {
  await page.evaluate(
    ([url, state]) => {
      history.pushState(null, '', url);
      dispatchEvent(new PopStateEvent('popstate', { state }));
    },
    [address, { ...records, navigationId: Date.now() }] as const,
  );
}
