import { members } from '../../backend/members.ts';
import { expect, test } from '../app.ts';
import { enviados, janela, responder, texto, tocar } from '../steps.ts';

const INICIO = '/produtos/saude-seguradora-atendimento-medico';

test.beforeEach(({ entrar }) => entrar());

test('the emergency care asks each time for whom it is', async ({ page, backend }) => {
  await page.goto(`${INICIO}?programa=2`);
  await responder(page, /Clara/);
  await responder(page, 'Voltar');
  await tocar(page, 'Pronto Atendimento 24 horas');
  await responder(page, /Marina/);
  await expect
    .poll(() => enviados(backend, 'programas/2'))
    .toMatchObject([
      { pessoa: { nome: 'Clara Lima Souza' } },
      { pessoa: { nome: 'Marina Souza' } },
    ]);
});

test('the health team is explained once, and then searched for', async ({ page }) => {
  await page.goto(INICIO);
  await tocar(page, 'Equipe de Saúde', 'Pular');
  await expect(texto(page, 'Para quem é este agendamento?')).toBeVisible();
  await page.getByRole('radio', { name: /telemedicina/ }).check();
  await expect(page.locator('custom-select-input').last()).toContainText('Equipe de Saúde');
  await tocar(page, 'Buscar');
  await expect(page.getByRole('heading', { name: 'Helena Carvalho Dias' })).toBeVisible();
});

test('a holder is offered the minors, and told of a link that fails', async ({ page, backend }) => {
  const mensagem = 'O atendimento volta às 7h.';
  backend.script('POST', 'Produto/dezeviz/saude/atendimento-remoto/programas/2', {
    body: { data: null, hasNotifications: true, mensagem },
  });
  await page.goto(`${INICIO}/selecao-beneficiarios?programa=2`);
  await expect(page.locator('app-opcao-paciente')).toHaveText([/Marina/, /Clara/, /Davi/]);
  await tocar(page, /Davi/);
  await expect(texto(page, 'Erro ao obter link')).toBeVisible();
  await expect(texto(page, mensagem)).toBeVisible();
});

test('a prescription can be fetched from the history', async ({ page, backend }) => {
  await page.goto(`${INICIO}/historico`);
  await tocar(page, 'Ver documentos');
  await responder(page, 'Receita médica');
  await expect
    .poll(() => backend.requests.find(({ path }) => path.endsWith('/download'))?.query['chave'])
    .toMatch(/receita$/);
});

test('the pharmacy benefit opens for the chosen card', async ({ page, backend }) => {
  await page.goto('/produtos/nova-home/1');
  await tocar(page, /Desconto em farmácias/);
  await tocar(page, 'Pular');
  const aberta = page.context().waitForEvent('page');
  await tocar(page, /^Filha: Clara/);
  await responder(page, 'Entendo e concordo');
  await expect(await aberta).toHaveURL(/farmacia/);
  const clara = members('dezeviz')[0].contracts[0].cards.find(({ person }) =>
    person.nome.startsWith('Clara'),
  );
  expect(backend.requests.findLast(({ path }) => path.includes('obter-link'))?.path).toContain(
    clara?.numero,
  );
});

test.describe('a dental member', () => {
  test.use({ tenant: 'odonto' });

  test('reaches a doctor by video at the second try', async ({ page, backend }) => {
    backend.script('POST', 'Produto/dezeviz/odonto/teleorientacao-medica/link-sala', {
      status: 503,
      times: 1,
    });
    await page.goto('/orbel/home');
    await tocar(page, /Teleorientação Médica/i);
    await expect(texto(page, '[OA 503]')).toBeVisible();
    await tocar(page, 'Tentar novamente');
    const aberta = page.context().waitForEvent('page');
    await responder(page, 'Entendo e concordo');
    await expect(texto(await aberta, 'Você está na sala')).toBeVisible();
    await expect(page).toHaveURL(/home/);
  });

  test("reaches a doctor on her own card, not the holder's", async ({ page, entrar, backend }) => {
    const { person, contracts } = await entrar('dependente de 16 anos');
    const propria = contracts[0].cards.find((card) => card.person.cpf === person.cpf)?.numero;
    await page.goto('/orbel/home');
    await tocar(page, /Teleorientação Médica/i);
    await expect(janela(page)).toBeVisible();
    expect(enviados(backend, 'link-sala')).toEqual([propria]);
  });
});
