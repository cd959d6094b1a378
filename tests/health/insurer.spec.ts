import type { Page } from '@playwright/test';

import type {} from '../../backend/phone/phone.ts';
import type { FamiliaOdonto } from '../../src/app/lines/dental/familia-odonto.ts';
import { expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import { botao, janela, segurar, tocar } from '../steps.ts';

const pedidosAoTelefone = (page: Page) => page.evaluate(() => JSON.stringify(phone.calls));

test.use({ phone: 'android' });

test('keeps the risk assessment for the next visit', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/orbel/configuracao');
  await tocar(page, /Avaliação de Saúde/);
  await tocar(page, /^Começar/);
  await page.getByLabel('Não faço parte').check();
  await page.getByLabel('Diabetes').check();
  await expect(page.getByLabel('Não faço parte')).not.toBeChecked();
  await expect(page.getByRole('button', { name: 'Solicitar acompanhamento' })).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Declaro' }).check();
  await tocar(page, 'Solicitar acompanhamento');
  await expect(page.getByText('Avaliação enviada')).toBeVisible();
  await page.goto('/orbel/avaliacao-saude/formulario');
  await expect(page.getByLabel('Diabetes')).toBeChecked();
});

test('shows the summary of the member, and asks nothing about another adult', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  await page.goto('/produtos/resumo-saude');
  await tocar(page, 'Programas Ativos');
  await expect(page.getByText('Coração Saudável')).toBeVisible();
  await tocar(page, /^Período/);
  await janela(page)
    .getByText(/semestre/)
    .first()
    .click();
  await expect(botao(page, /semestre/)).toBeVisible();
  await expect(page.getByText('Coração Saudável')).toBeVisible();
  await page.locator('custom-seguros-patient-short').getByRole('button').click();
  await page.getByText(/Eduardo/i).click();
  await expect(page).toHaveURL(/dependente-maior/);
  expect(backend.requests.filter(({ path }) => path.includes('16074825335'))).toEqual([]);
});

test('asks for nothing clinical before it knows of a consent', async ({
  page,
  entrar,
  backend,
}) => {
  const { person } = await entrar();
  const root = 'Produto/resumo-saude';
  // Of several scripted answers, the one added last is given first.
  const answers = [{ body: { data: { consentimento: false } } }, { status: 500 }];
  for (const answer of answers)
    backend.script('GET', `${root}/consentimento/${person.cpf}`, { ...answer, times: 1 });
  await page.goto('/produtos/resumo-saude');
  await tocar(page, 'Tentar novamente');
  await expect(page.locator('ion-modal')).toContainText('não aceitou nossos termos de uso');
  await page.evaluate(() => phone.back());
  await expect(page.getByText('Falta aceitar os termos de uso')).toBeVisible();
  await expect(page.getByText('Consultas')).toHaveCount(0);
  const asked = backend.requests.map(({ path }) => path).filter((path) => path.includes(root));
  expect(asked.filter((path) => !/periodo|consentimento/.test(path))).toEqual([]);
});

test.describe('in the dental app', () => {
  test.use({ tenant: 'odonto' });

  test("shows a dependant nobody else's check-up", async ({ page, entrar, backend }) => {
    await entrar('dependente de 16 anos');
    await page.goto('/produtos/odonto-check-up');
    await expect(page.getByText('Você não possui nenhum Check-up')).toBeVisible();
    await page.locator('custom-seguros-patient-short').getByRole('button').click();
    await page.getByText(/Camila/i).click();
    await expect(page).toHaveURL(/dependente-maior\/checkup/);
    const asked = backend.requests.filter(({ path }) => path.includes('check-up-odonto'));
    expect(asked).toHaveLength(1);
  });

  test('tells a member from a namesake in a family without CPFs', async ({ page, entrar }) => {
    const { person } = await entrar();
    const nameless = { cpf: null, nome: person.nome };
    await changeAnswer(page, 'odonto/familias', (families: FamiliaOdonto[]) =>
      families.map(({ titular, dependentes }) => ({
        titular: { ...titular, cpf: null },
        dependentes: dependentes?.map((one) => ({ ...one, ...nameless })),
      })),
    );
    await page.goto('/produtos/odonto-check-up');
    await expect(page.locator('app-relatorio-check-up').first()).toBeVisible();
  });
});

test('meets Lisel once, and goes on to the check-up', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/produtos/avaliacao-saude-bucal');
  await tocar(page, 'Próximo');
  await tocar(page, 'Próximo');
  await tocar(page, 'Começar');
  await expect(page.getByText('seu sorriso necessita de cuidados')).toBeVisible();
  await page.reload();
  await tocar(page, 'Checkup Odonto');
  await expect(page.locator('app-relatorio-check-up').first()).toContainText('interproximal');
  await page.getByRole('checkbox').first().check();
  await page.getByRole('checkbox').last().check();
  await tocar(page, 'Compartilhar');
  await expect
    .poll(() => pedidosAoTelefone(page))
    .toMatch(/Em anexo meu Check-up Odonto.*check-up-odonto\.pdf.*check-up-odonto-2\.pdf/);
});

test("follows each link by which Lisel's conversation returns to her open page", async ({
  page,
  entrar,
  backend,
}) => {
  const voltarDaConversa = async (data: object) => {
    const ultima = 'Produto/dezeviz/odonto/avaliacao-saude-bucal/ultimaAvaliacao';
    backend.script('GET', ultima, { body: { data }, times: 1 });
    await page.evaluate(() => phone.link('vestra://dezeviz?rota=feedbackHubdoctor'));
  };
  await entrar();
  await page.goto('/produtos/avaliacao-saude-bucal');
  await expect(page.getByRole('button', { name: 'Próximo' })).toBeVisible();
  await tocar(page, /Fechar|Voltar/);
  await expect(page.getByText('Histórico de Resultados')).toBeVisible();

  await voltarDaConversa({
    ultimaAvaliacao: 'Indicação',
    dentistSpecialistCode: '5',
    localizacao: 'São Paulo - SP',
  });
  await expect(page).toHaveURL(/guia-odonto\/busca/);
  await expect(page.getByText('Periodontia').filter({ visible: true })).toBeVisible();
  await expect(botao(page, /^Endereço São Paulo - SP$/)).toBeVisible();
  await page.evaluate(() => phone.back());
  await expect(page.getByText('Histórico de Resultados')).toBeVisible();

  await voltarDaConversa({ ultimaAvaliacao: 'Indicação', dentistSpecialistCode: '1' });
  await expect(page).toHaveURL(/busca\?codigoEspecialidade=1/);

  // If the member has gone on to another page, they stay there.
  await page.evaluate(() => phone.back());
  const soltar = await segurar(page, '**/ultimaAvaliacao');
  const pedido = page.waitForRequest('**/ultimaAvaliacao');
  await voltarDaConversa({ ultimaAvaliacao: 'Indicação', dentistSpecialistCode: '2' });
  await pedido;
  await tocar(page, 'Conheça a Lisel :)');
  await expect(page.getByRole('button', { name: 'Próximo' })).toBeVisible();
  const resposta = page.waitForResponse('**/ultimaAvaliacao');
  soltar();
  await (await resposta).finished();
  await tocar(page, 'Próximo');
  await expect(page.getByRole('button', { name: 'Anterior' })).toBeVisible();
});

test('leads from the Covid-19 hub to care, news and an exam', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/saude-seguradora-covid/sobre');
  await tocar(page, /^Sintomas/);
  await expect(page.getByText('Teleorientação médica 24h')).toBeVisible();
  await page.goto('/produtos/saude-seguradora-covid');
  await tocar(page, 'Pronto Atendimento Covid-19');
  await page.getByText(/Clara/).click();
  await tocar(page, 'Entendo e concordo');
  await expect.poll(() => pedidosAoTelefone(page)).toContain('sala=programa-5');
  await page.reload();
  await tocar(page, 'Notícias e dicas da Covid-19');
  await expect(page.getByText('Covid-19: o que fazer ao sentir os sintomas')).toBeVisible();
  await page.goto('/produtos/saude-seguradora-covid');
  await tocar(page, /RT-PCR/);
  await page.getByText(/Clara/).click();
  await expect(page).toHaveURL(/solicitarCovid/);
  await expect(page.locator('.ion-page:not(.ion-page-hidden)').last()).toContainText('Clara');
});
