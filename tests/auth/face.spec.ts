import type { Page } from '@playwright/test';

import { findChromium } from '../../tools/chromium.mjs';
import { expect, test } from '../app.ts';

// A camera that moves, and nobody to ask for it.
test.use({
  launchOptions: {
    executablePath: findChromium(),
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  },
});

async function cadastrar(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Próximo' }).click();
  await page.getByRole('button', { name: 'Concordar' }).click();
  await page.getByRole('button', { name: 'Identificação Facial' }).click();
  await page.getByRole('button', { name: 'Iniciar cadastro' }).click();
}

test('a member registers the face, and needs no second time', async ({ page, backend, entrar }) => {
  await entrar();
  await page.goto('/biometria-facial-dezeviz/onboarding');
  await cadastrar(page);
  await expect(page.getByRole('heading', { name: 'realizado com sucesso' })).toBeVisible();

  const { body } = backend.requests.find(({ path }) => path.endsWith('v2/cadastro')) as {
    body: { imagens: string[] };
  };
  expect(body.imagens).toHaveLength(6);
  expect(new Set(body.imagens).size).toBeGreaterThan(1);
  for (const imagem of body.imagens) {
    // A bare JPEG.
    expect(Buffer.from(imagem, 'base64').subarray(0, 3).toString('hex')).toBe('ffd8ff');
  }
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page).toHaveURL(/\/orbel\/home$/);
});
