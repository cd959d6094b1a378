/*
 * Checks whose dental guides a member gets to see: a holder chooses from a list of people, a
 * dependant lands on the own guides at once, and a push message leads from one child to another.
 * Each test logs in by itself, because they need different members. The empty import brings in
 * types alone, for the `phone` that is used inside the browser, and leaves nothing behind at run
 * time.
 */
import type {} from '../../backend/phone/phone.ts';
import { expect, test } from '../app.ts';

test.use({ tenant: 'odonto' });

test("a holder sees the children's guides, not the spouse's", async ({ page, entrar }) => {
  await entrar();
  await page.goto('/produtos/autorizacao-odonto');
  await expect(page.getByText('apenas dos dependentes menores')).toBeVisible();
  await page.getByRole('button', { name: 'Fechar' }).click();
  const pessoas = page.locator('app-lista-de-beneficiarios').getByRole('button');
  // Three patterns mean exactly three buttons in this order, so a spouse in the list would make a
  // fourth and fail the test.
  await expect(pessoas).toHaveText([/Camila/, /Isabela/, /Theo/]);

  await pessoas.first().click();
  const guias = page.locator('details');
  await expect(guias).toHaveCount(5);
  // Typed without the accent and the capital, it must still find 'Flúor'.
  await page.getByRole('searchbox').fill('fluor');
  await expect(guias).toHaveText([/Aplicação De Flúor/]);
  await page.getByRole('button', { name: 'Filtrar' }).click();
  await page.getByRole('button', { name: 'Negado' }).click();
  await page.getByRole('button', { name: 'Aplicar' }).click();
  // This guide does not contain 'fluor': applying the filter must not leave the earlier search in
  // force.
  await expect(guias).toHaveText([/Clareamento/]);
});

test('a dependant goes straight to the own guides, also at a second try', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar('16 anos');
  // Fails once for whichever card is asked for, so 'Tentar novamente' gets the real guides.
  backend.script('GET', 'Produto/dezeviz/odonto/autorizacao-gto/:card', { status: 500, times: 1 });
  await page.goto('/produtos/autorizacao-odonto');
  const lista = page.locator('app-lista-autorizacao-odonto');
  await expect(lista).toContainText('Isabela');
  await lista.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect(lista.locator('details').first()).toBeVisible();
});

test.describe('on a phone', () => {
  test.use({ phone: 'android' });

  test("a message leads from one child's guides to another's", async ({ page, entrar }) => {
    await entrar();
    await page.goto('/produtos/autorizacao-odonto');
    await page.getByRole('button', { name: 'Fechar' }).click();
    await page.getByRole('button', { name: /Isabela/ }).click();
    // A list opened earlier can stay in the document, hidden. Leaving it out keeps the check for
    // the second child from reading the first one's page.
    const lista = page.locator('app-lista-autorizacao-odonto:not(.ion-page-hidden)');
    await expect(lista).toContainText('Isabela');

    const data = { rota: '/produtos/autorizacao-odonto' };
    // `rota` names the page that the message opens. It leads to the choice of people, not directly
    // to a child's guides.
    await page.evaluate((push) => phone.tapPush(push), { title: 'Vestra', body: 'Olá', data });
    await page.getByRole('button', { name: /Theo/ }).click();
    await expect(lista).toContainText('Theo');
  });
});
