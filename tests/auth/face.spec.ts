import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';

// Six pictures take their time.
test.slow();

async function cadastrar(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Próximo' }).click();
  await page.getByRole('button', { name: 'Concordar' }).click();
  await expect(page.getByRole('listitem').filter({ hasText: 'Tire óculos' })).toBeVisible();
  await page.getByRole('button', { name: 'Identificação Facial' }).click();
  await page.getByRole('button', { name: 'Iniciar cadastro' }).click();
  await verFotos(page);
}

/** Waits until most of the six pictures have been taken. */
async function verFotos(page: Page): Promise<void> {
  const anel = page.getByRole('progressbar', { name: 'Fotos tiradas' });
  await expect(anel).toHaveAttribute('aria-valuenow', /[4-6]/);
}

test('a member registers the face, and needs no second time', async ({ page, backend, entrar }) => {
  await entrar();
  // The consent term arrives late: a quick member must not get past it.
  backend.script('GET', 'biometriaFacial/termo-consentimento', { delay: 1000, times: 1 });
  await page.goto('/biometria-facial-dezeviz/onboarding');
  await cadastrar(page);
  await expect(page.getByRole('heading', { name: 'realizado com sucesso' })).toBeInViewport();

  const { body } = backend.requests.find(({ path }) => path.endsWith('v2/cadastro')) as {
    body: { imagens: string[] };
  };
  expect(body.imagens).toHaveLength(6);
  expect(new Set(body.imagens).size).toBeGreaterThan(1);
  for (const imagem of body.imagens) {
    // The text must hold the JPEG data alone, without the beginning of a data URL.
    expect(Buffer.from(imagem, 'base64').subarray(0, 3).toString('hex')).toBe('ffd8ff');
  }
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page).toHaveURL(/\/orbel\/home$/);
});

test('nobody waits for a term that there is not', async ({ page, backend, entrar }) => {
  await entrar();
  const term = { delay: 1000, body: { data: null } };
  backend.script('GET', 'biometriaFacial/termo-consentimento', term);
  await page.goto('/biometria-facial-dezeviz/onboarding');
  await page.getByRole('button', { name: 'Próximo' }).click();
  await expect(page.getByRole('button', { name: 'Identificação Facial' })).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Próximo' })).toBeVisible();
});

test.describe('on a phone', () => {
  test.use({ phone: 'android' });

  test('a member allows the camera after all, and is recognised at the second try', async ({
    page,
    backend,
    entrar,
  }) => {
    await entrar();
    await page.goto('/');
    await page.evaluate(() => phone.answer({ camera: 'refusal' }));
    // A URL that claims that the check has succeeded must have no effect.
    await page.goto('/biometria-facial-seguros/autenticacao?sucessoOuFracasso=true');
    await expect(page.getByText('Não conseguimos abrir a câmera')).toBeInViewport();
    await page.evaluate(() => phone.answer({ camera: 'success' }));
    await page.getByRole('button', { name: 'Tentar novamente' }).click();

    const iniciar = page.getByRole('button', { name: 'Iniciar reconhecimento' });
    await iniciar.click();
    await verFotos(page);
    await expect(page.getByRole('heading', { name: 'Não conseguimos' })).toBeInViewport();

    const body = { data: { id: 1, status: 'OK' } };
    backend.script('POST', 'biometriaFacial/v2/autenticacao', { body });
    await page.getByRole('button', { name: 'Tentar novamente' }).click();
    await iniciar.click();
    await verFotos(page);
    await expect(page.getByRole('heading', { name: 'realizada com sucesso' })).toBeInViewport();
    expect(new URL(page.url()).search).toBe('');
  });
});
