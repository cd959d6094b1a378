import type { Page } from '@playwright/test';

/** Lets the back end answer, and changes what reaches the app: for the odd record among sound ones. */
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
