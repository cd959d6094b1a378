import type { Page } from '@playwright/test';

import { brazilian, day } from '../../backend/dates.ts';
import { members } from '../../backend/members.ts';
import { entrarPelaTela, expect, test } from '../app.ts';
import { botao, campo, escolher, segurar, tocar } from '../steps.ts';

test.use({ phone: 'android', tenant: 'singular' });

/** Leaves the app for as long as it needs to store where the member was: no phone closes an app sooner. */
async function leave(page: Page): Promise<void> {
  // Wait until the app listens to the phone.
  await page.waitForLoadState('networkidle');
  await page.evaluate(() => phone.pause());
  await page.waitForTimeout(500);
}

test('the back button asks before it leaves what was typed, and takes the question back', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/');
  await expect(page).toHaveURL('/orbel/home');
  const data = { rota: '/produtos/autorizacoes-solicitar' };
  await page.evaluate((data) => phone.tapPush({ title: 'Vestra', body: 'Olá', data }), data);
  const medico = page.getByRole('textbox', { name: 'Nome do médico' });
  await medico.fill('Ana Prado');

  const pergunta = page.getByText('Sair da página?');
  await page.evaluate(() => phone.back());
  await expect(pergunta).toBeVisible();
  await page.evaluate(() => phone.back());
  await expect(pergunta).toBeHidden();
  await expect(medico).toHaveValue('Ana Prado');
  await page.evaluate(() => phone.back());
  await page.getByRole('button', { name: 'Sair', exact: true }).click();
  await expect(page).toHaveURL('/orbel/home');
});

test('the back button does not lead from the home to the log-in', async ({ page }) => {
  await entrarPelaTela(page, members('singular')[0]);
  await expect(page).toHaveURL('/orbel/home');
  await expect(page.locator('app-login-dezeviz')).toHaveCount(0);
  await page.evaluate(() => phone.back());
  await expect(page.getByRole('heading', { name: 'Olá, Antônio' })).toBeVisible();
});

test('a link opens the app at its page, from where the back button leads home and no further', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/');
  await expect(page).toHaveURL('/orbel/home');
  await page.evaluate(() => phone.restart({ link: 'vestra://singular?rota=protocolos' }));
  await expect(page).toHaveURL('/orbel/protocolos-selecao-produto');

  await page.evaluate(() => phone.back());
  await expect(page).toHaveURL('/orbel/home');
  await expect(page.getByRole('heading', { name: 'Olá, Antônio' })).toBeVisible();

  await page.evaluate(() => phone.back());
  await page.evaluate(() => phone.link('vestra://singular?rota=faturaDigital'));
  await expect(page).toHaveURL('/produtos/fatura-digital');
  const closed = () => phone.calls.filter(({ method }) => /exit|minimize/.test(method));
  expect(await page.evaluate(closed)).toEqual([]);
});

test('the back button goes one step back in a request', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/produtos/reembolsos/historico');
  await page.locator('app-registros').getByRole('button').first().click();
  await page.getByRole('button', { name: 'Novo pedido a partir deste' }).click();
  await page.getByRole('textbox', { name: 'Data do procedimento' }).fill(brazilian(day(-1)));
  await page.getByRole('button', { name: 'Próximo' }).click();
  await page.locator('ion-modal').getByRole('button', { name: 'Aceitar' }).click();
  await expect(page.getByText('Passo 2 de 5')).toBeVisible();
  await page.evaluate(() => phone.back());
  await expect(page.getByText('Passo 1 de 5')).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Valor total' })).toHaveValue('450,00');
});

for (const system of ['android', 'ios'] as const) {
  test.describe(`on ${system}`, () => {
    test.use({ phone: system });

    test('whoever comes back with a photo after the phone has closed the app finds its page, and why it is empty', async ({
      page,
      entrar,
    }) => {
      const address = '/produtos/autorizacoes-solicitar';
      await entrar();
      await page.goto(address);
      await page.evaluate(() => phone.answer({ camera: 'end' }));
      await botao(page.locator('custom-input-file').first(), /^Anexar/).click();
      await botao(page, 'Tirar uma foto').click();
      await expect(page.getByText('fechado enquanto a câmera estava aberta')).toBeVisible();
      await expect(page).toHaveURL(address);
    });
  });
}

test('whoever was choosing a file when the phone closed the app finds its page, too', async ({
  page,
  entrar,
}) => {
  const address = '/produtos/autorizacoes-solicitar';
  await entrar();
  await page.goto(address);
  await page.waitForLoadState('networkidle');
  await botao(page.locator('custom-input-file').first(), /^Anexar/).click();
  const chooser = page.waitForEvent('filechooser');
  await botao(page, 'Selecionar um arquivo').click();
  await chooser;
  await leave(page);
  await page.evaluate(() => phone.restart());
  await expect(page.getByText('enquanto você escolhia um arquivo')).toBeVisible();
  await expect(page).toHaveURL(address);
});

test.describe('with a form that has opened a page of its own', () => {
  test.use({ tenant: 'dezeviz' });

  test('whoever left the app there is led back to the form', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/produtos/saude-seguradora-agendamentos');
    await tocar(page, 'Agendar atendimento', 'Consulta presencial');
    await escolher(page, 'Tipo de profissional', 'Médico');
    await tocar(page, 'Bela Vista, São Paulo');
    await expect(page).toHaveURL(/selecionar-endereco-gps/);
    await leave(page);
    await page.evaluate(() => phone.restart());
    await expect(page.getByText('fechado enquanto você estava fora dele')).toBeVisible();
    await expect(page).toHaveURL(/agendamentos\/buscar/);
  });
});

test('whoever typed something before the phone closed the app finds its page, too, unless they had come back or sent it', async ({
  page,
  entrar,
}) => {
  const address = '/orbel/alterar-senha';
  const notice = page.getByText('fechado enquanto você estava fora dele');
  const typeIn = async () => {
    await page.goto(address);
    for (const name of ['Senha atual', 'Nova senha', 'Confirmar senha'])
      await campo(page, name).fill('Outra@123');
  };
  await entrar();
  await typeIn();
  await leave(page);
  await page.evaluate(() => phone.restart());
  await expect(notice).toBeVisible();
  await expect(page).toHaveURL(address);

  await typeIn();
  await leave(page);
  await page.evaluate(() => phone.restart({ link: 'vestra://singular?rota=protocolos' }));
  await expect(notice).toBeVisible();
  await expect(page).toHaveURL('/orbel/protocolos-selecao-produto');

  const staysAtHome = async () => {
    await page.evaluate(() => phone.restart());
    await expect(page.getByRole('heading', { name: 'Olá, Antônio' })).toBeVisible();
    await page.waitForLoadState('networkidle');
    await expect(page).toHaveURL('/orbel/home');
    await expect(notice).toBeHidden();
  };
  await typeIn();
  await leave(page);
  await page.evaluate(() => phone.resume());
  await staysAtHome();

  await typeIn();
  await segurar(page, '**/Login/alterar-senha');
  await tocar(page, 'Salvar nova senha');
  await page.evaluate(() => phone.pause());
  await staysAtHome();
});
