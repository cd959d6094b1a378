import { members } from '../../backend/members.ts';
import { type Tenant, tenants } from '../../tenants/tenants.ts';
import { entrarPelaTela, expect, test } from '../app.ts';

for (const tenant of Object.keys(tenants) as Tenant[]) {
  test.describe(tenant, () => {
    test.use({ tenant });

    test('a member logs in, and is still in after a new start', async ({ page }) => {
      await entrarPelaTela(page, members(tenant)[0]);
      await page.goto('/');
      await expect(page).toHaveURL(/\/home$/);
    });
  });
}
