import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';

/** Removes the texts from the first record of each list that the back end sends. */
async function loseFirstTexts(page: Page): Promise<void> {
  await page.route('**/api/**', async (route) => {
    const response = await route.fetch();
    if (!response.headers()['content-type']?.includes('json')) return route.fulfill({ response });
    const json: unknown = JSON.parse(await response.text(), (_, value: unknown) => {
      if (!Array.isArray(value) || typeof value[0] !== 'object') return value;
      const [first, ...others] = value as (object | null)[];
      const left = Object.entries(first ?? {}).filter(([, field]) => typeof field !== 'string');
      return [Object.fromEntries(left), ...others];
    });
    return route.fulfill({ response, json });
  });
}

for (const [tenant, path, other] of [
  ['dezeviz', '/produtos/seguradora-dados-cadastrais', 'Vida Individual Mais'],
  ['dezeviz', '/produtos/saude-seguradora-agendamentos', 'Próximos atendimentos'],
] as const) {
  test.describe(tenant, () => {
    test.use({ tenant });

    test(`${path} shows the others when one record came without texts`, async ({
      page,
      entrar,
    }) => {
      await entrar();
      await loseFirstTexts(page);
      const errors: string[] = [];
      page.on('console', (message) => {
        if (message.text().includes('TypeError')) errors.push(message.text());
      });
      await page.goto(path);
      await expect(page.getByText(other).first()).toBeVisible();
      await expect(page.locator('app-carregando:visible')).toHaveCount(0);
      await expect(page.locator('body')).not.toContainText(/undefined|null|NaN/);
      expect(errors).toEqual([]);
    });
  });
}
