import { type Backend, startBackend } from '../../backend/backend.ts';
import { type Tenant, tenants } from '../../tenants/tenants.ts';
import { run } from '../../tools/steps.ts';
import { expect, test } from '../app.ts';
import { findFaults } from '../walk/in-page.ts';

// In one worker: one build of the page serves all looks.
test.describe.configure({ mode: 'default' });

let server: Backend;

test.beforeAll(async () => {
  test.setTimeout(120_000);
  const { code, output } = await run(['node', 'tools/controls.ts', 'build', '--progress=false']);
  expect(code, output).toBe(0);
  server = await startBackend({ tenant: 'dezeviz', app: 'dist/controls' });
});

test.afterAll(() => server.close());

for (const look of Object.keys(tenants) as Tenant[]) {
  for (const text of [1, 2]) {
    test(`every shared part can be read and reached in ${look}, at ${text * 100} % text size`, async ({
      page,
    }) => {
      test.setTimeout(60_000);
      await page.addInitScript({ path: 'node_modules/axe-core/axe.min.js' });
      await page.goto(`${server.url}/?look=${look}&text=${text}`);
      await page.locator('.ui-stack > *').first().waitFor();
      await page.waitForLoadState('networkidle');
      // The contrast of what is out of sight is not looked at.
      const height = await page.locator('ion-content').first().evaluate(heightOfAll);
      await page.setViewportSize({ width: 360, height });
      expect((await page.evaluate(findFaults)).join('\n')).toBe('');
    });
  }
}

/** Runs in the page. */
function heightOfAll(content: Element): number {
  return content.shadowRoot?.querySelector('.inner-scroll')?.scrollHeight ?? 0;
}
