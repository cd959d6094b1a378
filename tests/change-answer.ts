import type { Page } from '@playwright/test';

/**
 * Changes an answer on its way from the back end to the app, for example to put one odd record among normal
 * ones.
 */
export async function changeAnswer(
  page: Page,
  path: string,
  change: (data: never) => unknown,
): Promise<void> {
  await page.route(`**/${path}`, async (route) => {
    const response = await route.fetch();
    const answer = (await response.json()) as { data: never };
    await route.fulfill({ response, json: { ...answer, data: change(answer.data) } });
  });
}
