import { expect, test } from '../app.ts';
import { openInApp } from '../walk/in-page.ts';

test.use({ phone: 'android' });

test('a video lies on its side while it is open, and closes to the page before', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/orbel/home');
  await page.getByRole('heading').first().waitFor();
  const records = { urlVideo: '/videos/respirar.mp4', titulo: 'Respirar' };
  await page.evaluate(openInApp, { address: '/video-player', records, above: true });
  await expect(page.getByRole('heading', { name: 'Respirar' })).toBeVisible();
  const length = () => page.locator('video').evaluate((video: HTMLVideoElement) => video.duration);
  await expect.poll(length).toBeGreaterThan(5);
  await page.locator('video').evaluate((video: HTMLVideoElement) => {
    video.muted = true;
    return video.play();
  });
  await page.evaluate(() => phone.pause());
  await expect(page.locator('video')).toHaveJSProperty('paused', true);
  await page.evaluate(() => phone.resume());
  await page.getByRole('button', { name: 'Fechar' }).click();
  await expect(page).toHaveURL(/home/);

  const sides = () =>
    page.evaluate(() =>
      phone.calls
        .filter(({ plugin, method }) => plugin === 'ScreenOrientation' && method === 'lock')
        .map(({ options }) => (options as { orientation: string }).orientation),
    );
  await expect.poll(sides).toEqual(['portrait', 'landscape', 'portrait']);
});
