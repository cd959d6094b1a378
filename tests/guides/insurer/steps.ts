import type { Page } from '@playwright/test';

import { expect } from '../../app.ts';
import { botao, escolher, escolherOpcao } from '../../steps.ts';
import { openInApp } from '../../walk/in-page.ts';

export const card = (page: Page, name: string) =>
  page.getByRole('article').filter({ hasText: name });

export async function chooseAddress(page: Page, field: RegExp): Promise<void> {
  const busca = page.getByRole('textbox', { name: 'Busca' });
  await botao(page, field).click();
  await busca.fill('Augusta');
  // The field below the window may already hold this address.
  await botao(page, /Rua Augusta, 1500/)
    .filter({ visible: true })
    .click();
  await expect(busca).toBeHidden();
  await expect(botao(page, field)).toContainText('Rua Augusta, 1500');
}

export async function search(page: Page, careType: string, specialty?: string): Promise<void> {
  await page.goto('/guia-medico-seguros/home');
  await fillSearch(page, careType, specialty);
}

/** Fills in the search on the guide's home, which must be open, and starts it. */
export async function fillSearch(page: Page, careType: string, specialty?: string): Promise<void> {
  await escolher(page, /Qual atendimento/, careType);
  if (specialty) await escolher(page, /^Especialidade/, specialty);
  await chooseAddress(page, /Buscar perto de/);
  await botao(page, /^Buscar$/).click();
}

/** Searches for family doctors in the older guide, around the address of a saved place. */
export async function searchFamilyDoctors(page: Page): Promise<void> {
  await page.goto('/guia-medico-seguros-old/home');
  await botao(page, /^Casa/).click();
  await escolherOpcao(page, 'Clara Lima Souza');
  await escolherOpcao(page, 'Médico de Família');
  await botao(page, 'Ver resultados').click();
}

/** Chooses a time with a doctor who isn't the family doctor yet, up to the page that asks to confirm it. */
export async function chooseTime(page: Page, doctor: string): Promise<void> {
  await searchFamilyDoctors(page);
  await botao(card(page, doctor), 'Agendar online').click();
  await botao(page, 'Sim').click();
  await botao(page, '09:30').click();
}

/** Opens a page to which no button leads, on top of the page that is shown. */
export async function openInstead(page: Page, address: string, records = {}): Promise<void> {
  await page.evaluate(openInApp, { address, records, above: true });
}
