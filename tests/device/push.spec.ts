import type { Push } from '../../backend/phone/phone.ts';
import { expect, test } from '../app.ts';

test.use({ phone: 'android' });

test('a tapped message leads where it says', async ({ page, backend, entrar }) => {
  await entrar();
  await page.goto('/');
  await expect
    .poll(() => backend.requests.find(({ path }) => path === 'Push/register/')?.body)
    .toMatchObject({ platform: 'fcmv1', registrationId: expect.stringMatching(/^push-/) });

  const message = { title: 'Vestra', body: 'Olá' };
  for (const [data, address] of [
    [{ perfil: 'bemEstar', idNovidade: '7' }, '/zad-iziro/coach/chat'],
    [{ idNovidade: '7', rota: '/orbel/product' }, '/orbel/news-detail/7'],
    [{ idNovidade: '0', rota: '/orbel/product' }, '/orbel/product'],
    [{}, '/orbel/notificacoes'],
  ] as const) {
    await page.evaluate((push) => phone.tapPush(push), { ...message, data });
    await expect(page).toHaveURL(address);
  }

  const counted = await page.evaluate(() =>
    phone.calls.filter(({ method }) => method === 'logEvent').map(({ options }) => options),
  );
  expect(JSON.stringify(counted)).toContain('open_notification');
  expect(JSON.stringify(counted)).not.toContain('Olá');

  await page.evaluate((push) => phone.push(push), { ...message, data: { rota: '/orbel/home' } });
  await expect(page).toHaveURL('/orbel/notificacoes');

  // When a message leads to another page, a window above the old page closes too.
  await page.getByRole('button', { name: 'Opções da notificação' }).first().click();
  const options = page.locator('ion-popover, ion-modal, ion-action-sheet');
  await expect(options).toBeVisible();
  await page.evaluate((push) => phone.tapPush(push), {
    ...message,
    data: { rota: '/orbel/product' },
  });
  await expect(page).toHaveURL('/orbel/product');
  await expect(options).toHaveCount(0);
});

test('a tapped message stands among the notifications with its words, or not at all', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  await page.goto('/');
  await expect
    .poll(() => backend.requests.some(({ path }) => path === 'Push/register/'))
    .toBe(true);
  const tap = (push: Push) => page.evaluate((push) => phone.tapPush(push), push);

  await tap({ title: 'Seu boleto venceu', body: '' });
  await tap({ title: '', body: '', data: { title: 'Seu exame ficou pronto' } });

  await expect(page.getByText('Seu exame ficou pronto')).toBeVisible();
  const nameless = page.getByRole('button', { name: 'Opções da notificação', exact: true });
  await expect(nameless).toHaveCount(0);

  // The new notification comes into view even if the member has scrolled down the list.
  await page.setViewportSize({ width: 360, height: 300 });
  await page.getByText('Aqui você receberá notificações').scrollIntoViewIfNeeded();
  await expect(page.getByText('Seu exame ficou pronto')).not.toBeInViewport();
  await tap({ title: '', body: '', data: { title: 'Sua fatura chegou' } });
  await expect(page.getByText('Sua fatura chegou')).toBeInViewport();
});

test('a message opens the app', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/orbel/home');
  const push = { title: 'Vestra', body: 'Olá', data: { rota: '/orbel/configuracao' } };
  await page.evaluate((push) => phone.restart({ push }), push);
  await expect(page).toHaveURL('/orbel/configuracao');
});
