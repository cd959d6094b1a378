import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { expect, test } from '../app.ts';
import { botao, responder } from '../steps.ts';

const openedSettings = () =>
  phone.calls.filter(({ method }) => method === 'openAppSettings').length;

test.describe("a cooperative's token", () => {
  test.use({ tenant: 'singular', phone: 'android' });

  test.beforeEach(async ({ page, entrar, backend }) => {
    await entrar();
    const card = {
      idFuncionalidade: TipoFuncionalidade.CartaoVirtual,
      configuracao: JSON.stringify({ habilitarToken: true }),
    };
    backend.script('GET', 'cms/secoes', { body: { data: [card] } });
    await page.goto('/produtos/saude-singular-carteira-brasil/08650001234567000');
  });

  test('leads whoever has refused the position for good to the settings', async ({ page }) => {
    await page.evaluate(() => phone.answer({ location: 'refusal' }));
    for (const opened of [0, 1]) {
      await page.getByText('QRCode/Token').click();
      await responder(page, 'Compreendo');
      await expect.poll(() => page.evaluate(openedSettings)).toBe(opened);
    }
  });

  test('comes without a position while location is off', async ({ page }) => {
    await page.evaluate(() => phone.answer({ location: 'off' }));
    await page.getByText('QRCode/Token').click();
    await expect(page.getByText('Token gerado com sucesso!')).toBeVisible();
  });
});

test.describe('a run', () => {
  test.use({ phone: 'ios' });

  test('leads to the settings of an iPhone whose location is off', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/zad-iziro/atividade');
    await page.evaluate(() => phone.answer({ location: 'off' }));
    await expect(botao(page, /Corrida/)).toBeVisible();
    await botao(page, 'Iniciar atividade').click();
    await responder(page, 'Ativar');
    await expect.poll(() => page.evaluate(openedSettings)).toBe(1);
  });
});
