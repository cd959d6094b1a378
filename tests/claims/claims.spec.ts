import { expect, test } from '../app.ts';
import { anexar, enviados, escolher, preencher } from '../form-steps.ts';

const account = 'Tive uma crise de dor e o médico indicou repouso. '.repeat(3);

test('answers a pendency, from the life home', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/produtos/vida');
  await expect(page.getByRole('heading', { name: 'Vida e KOVAT' })).toBeVisible();
  await page.getByRole('button', { name: /Comunicar afastamento/ }).click();
  await expect(page.getByText('Com pendência')).toBeVisible();
  await page
    .getByRole('button', { name: /Afastado em/ })
    .first()
    .click();
  await expect(page.getByText('Ver carta de pendência')).toBeVisible();
  await page.getByRole('button', { name: /Resolver pendência/ }).click();
  await preencher(page, { Comentários: account });
  await anexar(page);
  await page.goBack();
  await expect(page.getByText('Sair da página?')).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Voltar' }).click();
  for (const name of ['Enviar', 'Continuar', 'Concluir'])
    await page.getByRole('button', { name }).click();
  await expect(page.getByText('Em análise', { exact: true })).toBeVisible();
});

test('takes an answer without a list for a member without claims', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  const path = 'Produto/dezeviz/vida/kovat/sinistros';
  backend.script('POST', path, { body: { data: null } });
  await page.goto('/produtos/vida-kovat/sinistros');
  await expect(page.getByText('Deseja comunicar um afastamento?')).toBeVisible();
});

test('filters the claims by situation, and shows all of them again', async ({ page, entrar }) => {
  const sheet = page.locator('ion-modal');
  const tap = (name: string) => sheet.getByRole('button', { name }).click();
  const pending = page.getByText('Com pendência', { exact: true });
  await entrar();
  await page.goto('/produtos/vida-kovat/sinistros');
  await expect(pending).toBeVisible();
  for (const [choice, shown] of [
    ['Recusado', 0],
    ['Limpar', 1],
  ] as const) {
    await page.getByRole('button', { name: 'Filtros' }).click();
    await tap(choice);
    await tap('Aplicar');
    await expect(sheet).toHaveCount(0);
    await expect(pending).toHaveCount(shown);
  }
});

test('notifies a leave', async ({ page, entrar, backend }) => {
  const tap = (name: string | RegExp) => page.getByRole('button', { name }).click();
  const { person } = await entrar();
  await page.goto('/produtos/vida-kovat/sinistros');
  await tap(/^Comunicar$/);
  await preencher(page, {
    'Data do afastamento': new Date(Date.now() - 3 * 86_400_000).toLocaleDateString('pt-BR'),
  });
  for (const name of ['Continuar', 'Sim', 'Confirmar']) await tap(name);
  await preencher(page, {
    'Renda Mensal': '1.234,50',
    'Quantos dias de afastamento': '15',
    'Número do CRM': '104522',
    'Descrição da ocorrência': account,
  });
  await escolher(page, 'Profissão', 'Dentista');
  await escolher(page, 'UF', 'BA - Bahia');
  await escolher(page, 'CID', 'A90 - Dengue');
  await anexar(page);
  await tap('Próximo');
  await escolher(page, 'Tipo de conta', 'Conta corrente');
  await tap(/^Banco/);
  await page
    .locator('ion-modal')
    .getByText(/Banco Nacional/)
    .click();
  const fields = page.locator('form-dados-bancarios').getByRole('textbox');
  await expect(fields.first()).toBeVisible();
  for (const field of await fields.all()) {
    if (await field.isEditable()) await field.fill('1234');
  }
  await page.getByLabel('Salvar conta neste dispositivo').check();
  await tap('Próximo');
  await tap('Não sou');
  await tap('Anterior');
  await tap('Próximo');
  await tap('Tenho relação com uma');
  await preencher(page, {
    'Nome da pessoa': 'Ana Lima',
    'CPF da pessoa': '529.982.247-25',
    'Seu grau de parentesco': 'Irmã',
  });
  await tap('Enviar');
  await expect(page.getByRole('heading', { name: 'Confirmação' })).toBeVisible();
  await expect(page.getByText('Dados da pessoa')).toHaveCount(0);
  await tap('Voltar');
  await expect(page.getByText('Sair da página?')).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Voltar' }).click();
  await tap('Enviar');
  await tap('Ok, entendi');
  await expect(page.getByText('Em análise', { exact: true })).toBeVisible();
  expect(enviados(backend, 'sinistros/comunicados')).toMatchObject([
    {
      codigoCid: 'A90',
      ufConselho: 'BA',
      rendaMensalSegurado: '1234.5',
      pep: true,
      cpfPep: '52998224725',
      dadosBancarios: { cpfTitular: person.cpf, nomeTitular: person.nome },
    },
  ]);
});

test('opens the details of a claim again after a page that they led to', async ({
  page,
  entrar,
  backend,
}) => {
  const panel = page.locator('sinistro-kovat-detalhes-modal');
  await entrar();
  await page.goto('/produtos/vida-kovat/sinistros');
  await page
    .getByRole('button', { name: /Afastado em/ })
    .nth(2)
    .click();
  await panel.getByRole('button', { name: /Solicitar junta médica/ }).click();
  await expect(page.getByText('Informe os dados do seu médico:')).toBeVisible();
  await page.goBack();
  await expect(panel.getByText('S93.4')).toBeVisible();

  await panel.getByRole('button', { name: /Solicitar junta médica/ }).click();
  await preencher(page, {
    'Nome do seu médico': 'Ana Lima',
    'Número do CRM': '104522',
    'E-mail do médico': 'ana@exemplo.com.br',
    'Telefone do médico': '11987654321',
  });
  await escolher(page, 'UF', 'BA - Bahia');
  const notifications = { email: 'Confirme o e-mail do médico.' };
  backend.script('POST', 'Produto/dezeviz/vida/kovat/sinistros/930012/juntamedica', {
    body: { data: true, hasNotifications: true, notifications },
  });
  await page.getByRole('button', { name: 'Solicitar' }).click();
  await page.getByRole('button', { name: 'Concluir' }).click();
  await expect(page.getByText('Novo afastamento?')).toBeVisible();
  await expect(panel).toHaveCount(0);
});
