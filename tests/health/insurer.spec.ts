import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';

const tocar = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

test('keeps the risk assessment for the next visit', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/produtos/saude-seguradora-programas');
  await tocar(page, /Avaliação de Saúde/);
  await tocar(page, 'Começar');
  await page.getByLabel('Não faço parte').check();
  await page.getByLabel('Diabetes').check();
  await expect(page.getByLabel('Não faço parte')).not.toBeChecked();
  await expect(page.getByRole('button', { name: 'Solicitar acompanhamento' })).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Declaro' }).check();
  await tocar(page, 'Solicitar acompanhamento');
  await expect(page.getByText('Avaliação enviada')).toBeVisible();
  await page.goto('/orbel/avaliacao-saude/formulario');
  await expect(page.getByLabel('Diabetes')).toBeChecked();
});

test('shows the summary of the member, and asks nothing about another adult', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  await page.goto('/produtos/resumo-saude');
  await tocar(page, 'Programas Ativos');
  await expect(page.getByText('Coração Saudável')).toBeVisible();
  await page.locator('custom-seguros-patient-short').getByRole('button').click();
  await page.getByText(/Eduardo/i).click();
  await expect(page).toHaveURL(/dependente-maior/);
  expect(backend.requests.filter(({ path }) => path.includes('16074825335'))).toEqual([]);
});

test('meets Lisel once, and goes on to the check-up', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/produtos/avaliacao-saude-bucal');
  await tocar(page, 'Próximo');
  await tocar(page, 'Próximo');
  await tocar(page, 'Começar');
  await expect(page.getByText('seu sorriso necessita de cuidados')).toBeVisible();
  await page.reload();
  await tocar(page, 'Checkup Odonto');
  await expect(page.locator('app-relatorio-check-up').first()).toContainText('interproximal');
  await page.getByRole('checkbox').first().check();
  await expect(page.getByRole('button', { name: 'Compartilhar' })).toBeEnabled();
});

test('asks for a Covid-19 exam for a person of the family', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/saude-seguradora-covid/sobre');
  await tocar(page, 'Sintomas');
  await expect(page.getByText('Teleorientação médica 24h')).toBeVisible();
  await page.goto('/produtos/saude-seguradora-covid');
  await tocar(page, /RT-PCR/);
  await page.getByText(/Clara/).click();
  await expect(page).toHaveURL(/solicitarCovid/);
});
