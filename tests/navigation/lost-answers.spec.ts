import { expect, test } from '../app.ts';
import { botao, janela, perderResposta, preencher, responder, texto, tocar } from '../steps.ts';

test.beforeEach(({ entrar }) => entrar());

test.describe('in the cooperative’s app', () => {
  test.use({ tenant: 'singular' });

  test('an address whose answer got lost is in the list', async ({ page }) => {
    await perderResposta(page, '**/enderecos/v2');
    await page.goto('/orbel/enderecos');
    await tocar(page, 'Adicionar endereço');
    await preencher(page, { Número: '45', CEP: '22270000' });
    await expect(page.getByRole('textbox', { name: 'Bairro' })).toHaveValue('Botafogo');
    await page.getByLabel('Comercial').check();
    await page.getByLabel('Informativos').check();
    await tocar(page, 'Enviar solicitação');
    await expect(texto(page, /não sabemos se o envio chegou/)).toBeVisible();
    await page.goBack();
    await responder(page, 'Fechar');
    await expect(texto(page, /Pátria, 45, Botafogo/)).toBeVisible();
  });

  test('a minor who was kept out is shown so, whatever became of the answer', async ({ page }) => {
    const menor = page.locator('acesso-de-menores').getByRole('switch').first();
    await perderResposta(page, '**/bloquear-acesso-menor');
    await page.goto('/produtos/saude-configurar-visualizacao');
    await menor.click();
    await responder(page, 'Continuar');
    await expect(texto(page, /não sabemos se o envio chegou/)).toBeVisible();
    await expect(menor).not.toBeChecked();
  });

  test('a place that was saved stands in the list beneath, and one that was removed does not', async ({
    page,
  }) => {
    await perderResposta(page, '**/GuiaMedico/meuslocais**');
    await page.goto('/guia-medico/home');
    await botao(page, 'Opções de Academia').click();
    await botao(page, 'Remover').click();
    await responder(page, 'Remover');
    await expect(page.getByText(/Confira os seus locais/)).toBeVisible();
    await expect(page.getByText('Academia')).toBeHidden();
    await tocar(page, 'Fechar');

    await tocar(page, 'Adicionar novo local');
    await page.getByRole('searchbox').fill('01001-000');
    await tocar(page, /Praça da Sé/, 'Outros');
    await janela(page).getByRole('textbox').fill('Feira');
    await responder(page, 'Salvar nome');
    await tocar(page, 'Salvar endereço');
    await expect(texto(page, /não sabemos se o envio chegou/)).toBeVisible();
    await page.goBack();
    await responder(page, 'Sair');
    await expect(texto(page, 'Feira')).toBeVisible();
  });
});

test('a booking that was cancelled goes from the list in view', async ({ page }) => {
  await perderResposta(page, '**/desmarcacao');
  await page.goto('/produtos/saude-seguradora-agendamentos');
  const consulta = page.locator('app-linha-agendamento', { hasText: 'Cardiologia' });
  await consulta.getByRole('button', { name: /Opções/ }).click();
  await tocar(page, 'Cancelar agendamento');
  await responder(page, 'Confirmar');
  await expect(texto(page, /Confira seus agendamentos/)).toBeVisible();
  await expect(consulta).toHaveCount(0);
});

test('nobody is sent to cancel a booking that has been moved', async ({ page }) => {
  await perderResposta(page, '**/desmarcacao');
  await page.goto('/produtos/saude-seguradora-agendamentos');
  await tocar(page, 'Cardiologia', 'Reagendar', /^\d\d:\d\d$/, 'Confirmar Agendamento');
  await expect(texto(page, 'No lugar de')).toBeVisible();
  await tocar(page, 'Confirmar');
  await page.getByRole('checkbox', { name: 'Declaro que li os alertas acima' }).check();
  await responder(page, 'Confirmar');
  await expect(texto(page, 'Agendamento realizado')).toBeVisible();
  await tocar(page, 'Fechar');
  await expect(page).toHaveURL(/saude-seguradora-agendamentos/);
  await expect(janela(page)).toHaveCount(0);
});

for (const [resposta, status] of [
  ['was lost', 504],
  ['is empty', 204],
] as const) {
  test(`the account's new e-mail is shown when the answer ${resposta}`, async ({ page }) => {
    await perderResposta(page, '**/alterar-dados-cadastrais-perfil', status);
    await page.goto('/orbel/dados-cadastrais');
    await tocar(page, 'Alterar E-mail');
    await preencher(page, { 'E-mail': 'nova@exemplo.com', 'Informe sua senha': 'Vestra@123' });
    await tocar(page, 'Salvar');
    await expect(texto(page, /não sabemos se o envio chegou/)).toBeVisible();
    await expect(page.getByText('nova@exemplo.com')).toBeVisible();
  });
}

test('a night is in the list beneath its window', async ({ page }) => {
  await perderResposta(page, '**/habitos-vida/sono');
  await page.goto('/zad-iziro/lifestyle-sono');
  await expect(page.getByText('Suas noites')).toBeVisible();
  const noites = page.locator('button', { hasText: /\d\d:\d\d - \d\d:\d\d/ });
  const antes = await noites.count();
  await tocar(page, 'Adicionar', 'Salvar registro');
  await expect(texto(page, /não sabemos se o envio chegou/)).toBeVisible();
  await expect(noites).toHaveCount(antes + 1);
});
