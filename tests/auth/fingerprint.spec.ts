import { generateKeyPairSync } from 'node:crypto';

import { members } from '../../backend/members.ts';
import { entrarPelaTela, expect, test } from '../app.ts';

test.use({ tenant: 'singular', phone: 'android' });

const [member] = members('singular');

test('whoever has enrolled a phone logs in by fingerprint', async ({ page, backend }) => {
  await entrarPelaTela(page, member);
  const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
  const enrolment = backend.requests.findLast(({ headers }) => headers['authorization']);
  await page.request.post('/api/Login/cadastrar-biometria', {
    headers: { authorization: enrolment!.headers['authorization'] },
    data: { publicKey: JSON.stringify(publicKey.export({ format: 'jwk' })) },
  });
  await page.evaluate(
    async (values) => {
      for (const [key, value] of Object.entries(values)) {
        const accessControl = key.endsWith('private_key') ? 1 : 0;
        await Capacitor.nativePromise('NativeBiometric', 'setData', { key, value, accessControl });
      }
      localStorage.clear();
    },
    {
      'auth_user/cpf': member.person.cpf,
      'auth_user/private_key': privateKey.export({ format: 'pem', type: 'pkcs8' }).toString(),
    },
  );

  await page.goto('/login');
  const button = page.getByRole('button', { name: 'Usar biometria' });
  for (const fingerprint of ['failure', 'busy'] as const) {
    await page.evaluate((answer) => phone.answer(answer), { fingerprint });
    await button.click();
    const notice = page.getByText('Não reconhecemos a sua biometria. Tente de novo');
    await expect(notice).toBeVisible();
    await expect(notice).toBeHidden({ timeout: 10_000 });
    await expect(page).toHaveURL(/login/);
  }

  await page.evaluate(() => phone.answer({ fingerprint: 'success' }));
  await button.click();
  await expect(page).toHaveURL(/orbel\/home/);
});

test('a phone without an enrolment says where to make one', async ({ page }) => {
  await page.goto('/login');
  await page.getByRole('button', { name: 'Usar biometria' }).click();
  await expect(page.getByText('Biometria ainda sem acesso')).toBeVisible();
});
