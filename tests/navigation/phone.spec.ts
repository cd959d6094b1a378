import { expect, test } from '../app.ts';

test.use({ phone: 'android', tenant: 'singular' });

test('a link opens the app at its page, from where the back button leads home and no further', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/');
  await expect(page).toHaveURL('/orbel/home');
  await page.evaluate(() => phone.restart({ link: 'vestra://singular?rota=protocolos' }));
  await expect(page).toHaveURL('/orbel/protocolos-selecao-produto');

  await page.evaluate(() => phone.back());
  await expect(page).toHaveURL('/orbel/home');
  await expect(page.getByRole('heading', { name: 'Olá, Antônio' })).toBeVisible();

  await page.evaluate(() => phone.back());
  await page.evaluate(() => phone.link('vestra://singular?rota=faturaDigital'));
  await expect(page).toHaveURL('/produtos/fatura-digital');
  const closed = () => phone.calls.filter(({ method }) => /exit|minimize/.test(method));
  expect(await page.evaluate(closed)).toEqual([]);
});
