import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import { atrasar, botao, responder, segurar } from '../steps.ts';

test.use({ tenant: 'singular', permissions: ['clipboard-read', 'clipboard-write'] });

const pessoa = (page: Page) => page.locator('saude-singular-beneficiario-selecionado-card:visible');
const escolherPessoa = (page: Page, nome: string) =>
  page.locator('ion-modal:visible').getByText(nome).click();

async function trocarPara(page: Page, nome: string): Promise<void> {
  await pessoa(page).click();
  await escolherPessoa(page, nome);
}

test.beforeEach(({ entrar }) => entrar());

test('copies the code of a pending invoice, and pages through the paid ones', async ({ page }) => {
  await page.goto('/produtos/gestao-financeira/plano');
  const faturas = page.getByRole('article');
  await expect(faturas).toContainText(['A vencer', 'Em atraso']);

  await botao(page, /^Copiar código/)
    .first()
    .click();
  await botao(page, 'PIX copia e cola').click();
  await expect(page.getByText('Código PIX copiado')).toBeVisible();
  expect(await page.evaluate('navigator.clipboard.readText()')).toContain('EXEMPLO.PIX');

  await page.getByText('Pagas').click();
  await expect(faturas).toHaveCount(10);
  await botao(page, 'Mostrar mais').dispatchEvent('click');
  await expect(faturas).toHaveCount(14);
  await expect(botao(page, /^Copiar código/)).toHaveCount(0);
});

test('tells invoices that failed from none at all', async ({ page, backend }) => {
  backend.script('GET', 'GestaoFinanceira/faturas', { status: 500, times: 1 });
  await page.goto('/produtos/gestao-financeira/plano');
  await expect(botao(page, 'Tentar novamente')).toBeVisible();
  await expect(page.getByText('Sem faturas no momento')).toBeHidden();
  await botao(page, 'Tentar novamente').click();
  await expect(page.getByRole('article')).toHaveCount(2);
});

test('an overdue invoice can be paid unless the back end says no', async ({ page, backend }) => {
  const configuracao = 'GestaoFinanceira/fatura-digital/configuracao';
  // The invoices don't say either whether they are still to be paid.
  await changeAnswer(page, 'GestaoFinanceira/faturas?*', (faturas: object[]) =>
    faturas.map((fatura) => ({ ...fatura, statusFaturas: null })),
  );
  for (const resposta of [{ status: 500 }, { body: { data: {} } }]) {
    backend.script('GET', configuracao, resposta);
    await page.goto('/produtos/gestao-financeira/plano');
    await expect(botao(page, /^2ª via de fatura/)).toBeVisible();
  }
  backend.script('GET', configuracao, { body: { data: { emiteSegundaVia: false } } });
  await page.reload();
  await expect(page.getByText('Procure a sua Central de Atendimento')).toBeVisible();
});

test('hides the invoices from a card that may not see them', async ({ page }) => {
  await page.goto('/produtos/gestao-financeira/plano');
  await expect(page.getByRole('article')).toHaveCount(2);
  await trocarPara(page, 'Lúcia');
  await expect(page.getByText('este beneficiário não possui acesso')).toBeVisible();
  await expect(page.locator('produtos-fatura-card')).toHaveCount(0);
});

test('enrols in the digital invoice once the back end agrees, and cancels it', async ({
  page,
  backend,
}) => {
  backend.script('POST', 'GestaoFinanceira/fatura-digital', {
    status: 422,
    body: { data: null, hasNotifications: true, notifications: { telefone: 'Não existe.' } },
    times: 1,
  });
  // Some back ends send this answer to a member who isn't enrolled.
  backend.script('GET', 'GestaoFinanceira/fatura-digital', {
    body: { data: { email: null, telefone: null } },
    times: 1,
  });
  await page.goto('/produtos/fatura-digital');
  await botao(page, 'Aderir à fatura digital').click();
  await page.getByLabel('Telefone').fill('1133334444');
  await botao(page, 'Confirmar').click();
  await expect(page.getByText('Não existe.')).toBeVisible();

  await page.getByLabel('Telefone').fill('1133335555');
  await botao(page, 'Confirmar').click();
  await expect(page.getByText('Você está cadastrado')).toBeFocused();
  await botao(page, 'Alterar dados cadastrais').click();
  await botao(page, 'Fechar').click();
  await expect(page).toHaveURL(/gestao-financeira/);

  await page.goto('/produtos/cadastro-fatura-digital');
  await botao(page, 'Desativar fatura digital').click();
  await expect(page.getByText('Agora você não receberá')).toBeVisible();
  await botao(page, 'Entendi').click();
  await expect(page).toHaveURL(/gestao-financeira\/plano/);
});

test("follows a month's co-payment down to a guide and its statement", async ({ page }) => {
  const saiu = { numeroCarteira: '1', nome: 'Rui', titular: 'N', valorTotal: 12.5 };
  await changeAnswer(page, 'extratos-coparticipacao/beneficiarios?*', (familia: object[]) =>
    familia.length ? [...familia, saiu] : familia,
  );
  await page.goto('/produtos/relatorio-extrato-coparticipacao');
  await page.locator('app-toogle-card-custom').nth(1).click();
  await botao(page, /Rui/).click();
  await expect(page.getByText('de quem está no plano hoje')).toBeVisible();
  await responder(page, 'Fechar');
  await botao(page, /Titular/).click();
  await expect(page.locator('app-extrato-coparticipacao-guias h2')).toBeFocused();
  await botao(page, /GUIA:/).first().click();
  await expect(page.getByText('Quantidade: 1').first()).toBeVisible();
  await botao(page, 'Gerar extrato da guia').click();
  await expect(page.getByRole('heading', { name: 'Extrato emitido' })).toBeVisible();
});

test.describe('on a phone', () => {
  test.use({ phone: 'android' });

  test('the back button closes the guides of a month, and then the page', async ({ page }) => {
    await page.goto('/produtos/relatorios');
    await botao(page, /^Extrato de coparticipação/).click();
    await page.locator('ion-modal:visible').getByText('Antônio').click();
    await page.locator('app-toogle-card-custom').nth(1).click();
    await botao(page, /Titular/).click();
    await expect(botao(page, /GUIA:/).first()).toBeVisible();

    await page.evaluate(() => phone.back());
    await expect(botao(page, /Titular/)).toBeVisible();
    await page.evaluate(() => phone.back());
    await expect(page).toHaveURL('/produtos/relatorios');
  });
});

test('filters the history, and forgets the filter with the person', async ({ page }) => {
  const soltar = await segurar(page, /filtros-atendimentos/);
  await page.goto('/produtos/relatorio-historico-utilizacao');
  const guias = botao(page, /GUIA:/);
  await expect(guias).toHaveCount(10);
  await botao(page, 'Filtrar').click();
  soltar();
  await page
    .locator('ion-modal:visible')
    .getByRole('button', { name: 'Urgência/Emergência' })
    .click();
  await botao(page, 'Aplicar').click();
  await expect(guias).toHaveCount(3);

  await trocarPara(page, 'Lúcia');
  await expect(guias).toHaveCount(5);
  await expect(guias.first()).toContainText('Lúcia');
});

test('names the kinds of care only when they are known', async ({ page, backend }) => {
  const historico = 'Singular/historico-utilizacao';
  backend.script('GET', historico, { status: 500, times: 1 });
  backend.script('GET', `${historico}/filtros-atendimentos`, { status: 500 });
  await page.goto('/produtos/relatorio-historico-utilizacao');
  await botao(page, 'Tentar novamente').click();
  const guias = botao(page, /GUIA:/);
  await expect(guias).toHaveCount(10);
  await expect(page.getByText('Outras Despesas')).toHaveCount(0);
  backend.script('GET', `${historico}/filtros-atendimentos`, {});
  await botao(page, 'Tentar novamente').click();
  await expect(guias.first()).toContainText('Consulta');
});

test('asks before a changed filter is lost', async ({ page }) => {
  await page.goto('/produtos/filtro-historico-utilizacao/saudeSingular');
  await botao(page, /^Filtrar por período/).click();
  await responder(page, 'Selecionar');
  await botao(page, 'Voltar').click();
  await expect(page.getByRole('heading', { name: 'Aplicar filtros?' })).toBeVisible();
  await botao(page, 'Não').click();
  await expect(page).toHaveURL(/home/);
});

test('asks for an exemption, and finds it in the list', async ({ page }) => {
  await page.goto('/produtos/relatorio-historico-utilizacao');
  await trocarPara(page, 'Lúcia');
  await expect(botao(page, /GUIA:/).first()).toContainText('Lúcia');
  await page.goto('/produtos/isencao-coparticipacao');
  await botao(page, 'Solicitar isenção').click();

  await page.getByLabel('Nome do prestador').fill('Hospital do Bairro');
  const ano = new Date().getFullYear() - 1;
  await page.getByRole('textbox', { name: 'Data do atendimento' }).fill(`30/12/${ano}`);
  await botao(page, 'Enviar solicitação').click();
  await expect(page.locator('custom-input-file')).toHaveClass(/is-error/);

  const enviado = page.waitForResponse(/Comum\/arquivos/);
  // Some apps keep documents under names without an extension. The browser then gives no file type.
  await page
    .locator('input[type=file]')
    .first()
    .setInputFiles({ name: 'Receita Dra. Ana', mimeType: '', buffer: Buffer.from('%PDF') });
  await enviado;
  await expect(page.locator('custom-input-file')).not.toHaveClass(/is-error/);
  await botao(page, 'Enviar solicitação').click();
  await expect(page.getByText(/coparticipação é: 48211/)).toBeVisible();
  // The list loads late: the member taps the month before the new request is in the list.
  await atrasar(page, /isencao-copart/, 1500);
  await botao(page, 'OK').click();
  await expect(botao(page, new RegExp(`^Ano do atendimento.*${ano}`))).toBeVisible();
  await botao(page, /\d solicita/)
    .first()
    .click();
  await expect(page.getByRole('article').first()).toContainText('Em análise');
});

test('issues the income-tax statement of the last year', async ({ page }) => {
  await page.goto('/produtos/relatorios/saudeSingular');
  await botao(page, /^Informe de rendimentos/).click();
  // By the member's clock: on New Year's Eve, the machine that runs this may be in the next year.
  const ano = await page.evaluate(() => new Date().getFullYear() - 1);
  await expect(page.getByText(String(ano))).toBeVisible();
  await botao(page, 'Gerar informe').click();
  await expect(page.getByRole('heading', { name: 'Informe emitido' })).toBeVisible();
});

test('drops the late income-tax statement of the person chosen before', async ({ page }) => {
  await page.goto('/produtos/relatorio-extrato-IRPF/saudeSingular');
  await segurar(page, /irpf\/\d+$/);
  await botao(page, 'Gerar informe').click();
  // The sections of the next card may take longer to load than the statement.
  await segurar(page, '**/cms/secoes*');
  const desistiu = page.waitForEvent('requestfailed', (pedido) => /irpf\/\d+$/.test(pedido.url()));
  // Tap without waiting for the loading sign, which would cover the button.
  await pessoa(page).locator('button').first().dispatchEvent('click');
  await escolherPessoa(page, 'Lúcia');
  await desistiu;
});
