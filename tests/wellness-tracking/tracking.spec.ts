import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';

const tocar = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).last().click();

test.beforeEach(async ({ entrar }) => {
  await entrar();
});

test('a recording is saved once, without its provisional copy', async ({ page }) => {
  await page.goto('/zad-iziro/atividade');
  await tocar(page, /Trocar atividade/);
  await tocar(page, 'Tênis');
  await tocar(page, 'Iniciar atividade');
  await expect(page.getByRole('timer').last()).toHaveText(/00:00:0[1-9]/, { timeout: 10_000 });
  await tocar(page, 'Pausar');
  await tocar(page, 'Finalizar');
  await page.getByLabel('Descrição da atividade').fill('Dupla com a Ana');
  await tocar(page, 'Salvar atividade');
  await expect(page.getByRole('link', { name: 'Ver todas as atividades' })).toBeVisible();
  await expect(page.getByRole('button', { name: /Tênis/ })).toHaveCount(1);
});

test('a deleted night comes back with the undo', async ({ page }) => {
  await page.goto('/zad-iziro/lifestyle-sono');
  const noite = page.getByRole('button', { name: /23:10 - 06:30/ });
  await noite.click();
  await tocar(page, 'Deletar');
  await page
    .getByRole('dialog')
    .getByRole('button', { name: 'Deletar' })
    .or(page.locator('ion-modal').getByRole('button', { name: 'Deletar' }))
    .click();
  await tocar(page, 'DESFAZER');
  await expect(noite).toHaveCount(1);
});

test('a weight is checked, saved and listed', async ({ page }) => {
  await page.goto('/zad-iziro/detalhes-body-valores?pagina=1');
  await tocar(page, 'Adicionar');
  const peso = page.getByRole('textbox', { name: 'Peso' });
  await peso.fill('7');
  await tocar(page, 'Salvar registro');
  await expect(page.getByText('Informe um número de 28 a 318')).toBeVisible();
  await peso.fill('81,25');
  await tocar(page, 'Salvar registro');
  await tocar(page, 'Ver tabelas');
  await expect(page.getByText('81,25 kg')).toBeVisible();
});

test('an edited activity keeps its time and shows its new distance', async ({ page }) => {
  await page.goto('/zad-iziro/atividade/edicao/moves-1001-1/self');
  await page.getByRole('textbox', { name: /Distância/ }).fill('0,75');
  await tocar(page, 'Salvar atividade');
  await expect(page.getByText('0.75 km')).toBeVisible();
  await expect(page.getByText(/, 18:30/)).toBeVisible();
});
