import { members } from '../../backend/members.ts';
import { entrarPelaTela, expect, test } from '../app.ts';

test('a tab is a phone until it is told otherwise, and keeps its secrets there', async ({
  page,
}) => {
  const secretsRead = () =>
    page.evaluate(() => phone.calls.filter(({ method }) => method === 'getData').length);

  await page.goto('/login?phone=android');
  await entrarPelaTela(page, members('dezeviz')[0]);
  await page.goto('/');
  await expect(page).toHaveURL(/home/);
  expect(await secretsRead()).toBeGreaterThan(0);

  await page.goto('/?phone=off');
  await expect(page).toHaveURL(/home/);
  expect(await page.evaluate(() => 'phone' in window)).toBe(false);
});
