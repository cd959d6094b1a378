/*
 * Drives the app through insurance claims: answering pendencies, asking for a new analysis,
 * filtering, fetching receipts, notifying a leave and preparing the notices that are completed by
 * phone. The tests fill in forms with the shared steps `preencher`, `escolher` and `anexar`, and
 * judge the result by what the page shows and, where something is sent, by the bodies that
 * `enviados` finds at the back end. Odd answers are scripted before the page or tap that asks for
 * them. The notices by phone are different: they must end without any request.
 */
import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import {
  anexar,
  botao,
  enviados,
  escolher,
  preencher,
  responder,
  segurar,
  tocar,
} from '../steps.ts';

/**
 * 50 characters three times over, so 150 with the closing space, for the fields that ask for a
 * written account.
 */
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
  // Leaving with an unsent answer brings up a question first. "Voltar" in that dialog means
  // staying, so the form and its attachment must still be there for "Enviar".
  await page.goBack();
  await expect(page.getByText('Sair da página?')).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Voltar' }).click();
  // The three buttons appear one after the other, each on the step that the one before it opened.
  for (const name of ['Enviar', 'Continuar', 'Concluir'])
    await page.getByRole('button', { name }).click();
  await expect(page.getByText('Em análise', { exact: true })).toBeVisible();
});

test('offers no pendency again whose answer arrives after its member has left', async ({
  page,
  entrar,
}) => {
  const panel = page.locator('sinistro-kovat-detalhes-modal');
  await entrar();
  await page.goto('/produtos/vida-kovat/sinistros');
  await botao(page, /Afastado em/)
    .first()
    .click();
  await tocar(page, /Resolver pendência/);
  await preencher(page, { Comentários: account });
  await anexar(page);
  // Holds the answer to the request that "Enviar" is about to start, so the member can leave the
  // page while it is still under way.
  const soltar = await segurar(page, /solucaopendencia/);
  await tocar(page, 'Enviar', 'Continuar', 'Voltar');
  await responder(page, 'Sair');
  // Until the answer arrives the claim still counts as pending. Once it is released, the open
  // panel must change by itself, without being opened again.
  await expect(botao(panel, /Resolver pendência/)).toBeVisible();
  soltar();
  await expect(panel.getByText('Em análise')).toBeVisible();
});

test('takes a request that needs no documents, and is accepted with a warning', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  const claims = 'Produto/dezeviz/vida/kovat/sinistros';
  // No list of attachment types means that no documents are needed, so the form can be sent with
  // none and the body below holds an empty `anexos`.
  backend.script('GET', `${claims}/reanalise/tiposanexo`, { body: { data: null } });
  // Data together with a message is an acceptance with a warning, not a refusal. The app must
  // therefore go on to "Concluir".
  backend.script('POST', `${claims}/930012/reanalise`, {
    body: { data: { protocolo: '930012' }, hasNotifications: true, mensagem: 'Em até 5 dias.' },
  });
  await page.goto('/produtos/vida-kovat/solicitar-reanalise-sinistro?numeroJoker=930012');
  await preencher(page, { Comentários: account });
  await tocar(page, 'Solicitar');
  await tocar(page, 'Concluir');
  expect(enviados(backend, 'reanalise')).toMatchObject([{ anexos: [] }]);
});

test('takes an answer without a list for a member without claims', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  const path = 'Produto/dezeviz/vida/kovat/sinistros';
  // The claims are read with a POST. Null in place of the list has to be treated like an empty
  // list, which leads to the invitation to notify a leave.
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
  // No claim is refused, so the first filter leaves 0 pending ones on the page; clearing it brings
  // the 1 back.
  for (const [choice, shown] of [
    ['Recusado', 0],
    ['Limpar', 1],
  ] as const) {
    await page.getByRole('button', { name: 'Filtros' }).click();
    await tap(choice);
    await tap('Aplicar');
    // The sheet has to be gone before the next round, or it would lie over the "Filtros" button.
    await expect(sheet).toHaveCount(0);
    await expect(pending).toHaveCount(shown);
  }
});

test('names the receipt of a paid claim before it is downloaded', async ({ page, entrar }) => {
  await entrar();
  await page.goto('/produtos/vida');
  await page.getByRole('button', { name: 'Recibos de sinistro' }).click();
  await page.getByRole('button', { name: 'Sinistro: 204518' }).click();
  await expect(page.getByText('Foi gerado com sucesso o Recibo')).toBeInViewport();
  // The wait starts before the tap, since a download that begins at once would otherwise be
  // missed.
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'recibo-pagamento-sinistro-vida-204518.pdf' }).click();
  expect((await download).suggestedFilename()).toBe('recibo-pagamento-sinistro-vida-204518.pdf');
});

test('notifies a leave', async ({ page, entrar, backend }) => {
  const tap = (name: string | RegExp) => page.getByRole('button', { name }).click();
  const { person } = await entrar();
  await page.goto('/produtos/vida-kovat/sinistros');
  // A name given as text also matches longer names that contain it, so the anchors pick out the
  // button that says just this.
  await tap(/^Comunicar$/);
  // Three days before the moment of the run, written as day, month and year. A fixed date would
  // drift further into the past with time.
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
  // `all` takes the boxes that exist at that moment and does not wait, so the form must have been
  // drawn first.
  await expect(fields.first()).toBeVisible();
  for (const field of await fields.all()) {
    // Boxes that the app has locked are passed over, as `fill` would wait for them to become
    // editable until it timed out.
    if (await field.isEditable()) await field.fill('1234');
  }
  await page.getByLabel('Salvar conta neste dispositivo').check();
  await tap('Próximo');
  // Gives one answer, goes back and forth, and then gives the other. The notice sent at the end
  // must carry the second answer.
  await tap('Não sou');
  await tap('Anterior');
  await tap('Próximo');
  await tap('Tenho relação com uma');
  await preencher(page, {
    'Nome da pessoa': "Joana D'Arc Sant'Anna-Lima",
    'CPF da pessoa': '271.950.384-32',
    'Seu grau de parentesco': 'Irmã',
  });
  await tap('Continuar');
  // The focus must not be on "Enviar", which now stands where the member tapped last.
  await expect(page.getByRole('heading', { name: 'Confirmação' })).toBeFocused();
  await expect(page.getByText('Dados da pessoa')).toHaveCount(0);
  // The question about leaving must also come up on the last step, and staying must keep
  // everything that was entered.
  await tap('Voltar');
  await expect(page.getByText('Sair da página?')).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: 'Voltar' }).click();
  await tap('Enviar');
  await tap('Ok, entendi');
  await expect(page.getByText('Em análise', { exact: true })).toBeVisible();
  // Shows how entries are converted: `1.234,50` is sent as `1234.5`, the CPF loses its dots and
  // dash, and the choices are reduced to their codes, such as `A90` and `BA`. The name keeps its
  // apostrophes and hyphen, and the account holder is the member who logged in.
  expect(enviados(backend, 'sinistros/comunicados')).toMatchObject([
    {
      codigoCid: 'A90',
      ufConselho: 'BA',
      rendaMensalSegurado: '1234.5',
      pep: true,
      nomePep: "Joana D'Arc Sant'Anna-Lima",
      cpfPep: '27195038432',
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
  // `nth` counts from 0, so this opens the third claim.
  await page
    .getByRole('button', { name: /Afastado em/ })
    .nth(2)
    .click();
  await panel.getByRole('button', { name: /Solicitar junta médica/ }).click();
  await expect(page.getByText('Informe os dados do seu médico:')).toBeVisible();
  await page.goBack();
  // Going back must bring up the same claim by itself; the test does not tap it a second time.
  await expect(panel.getByText('S93.4')).toBeVisible();

  await panel.getByRole('button', { name: /Solicitar junta médica/ }).click();
  await preencher(page, {
    'Nome do seu médico': 'Ana Lima',
    'Número do CRM': '104522',
    'E-mail do médico': 'ana@exemplo.com.br',
    'Telefone do médico': '11987654321',
  });
  await escolher(page, 'UF', 'BA - Bahia');
  // The note is keyed by the field that it concerns, but `data` is true, so the request was
  // accepted and the app must finish instead of returning to the form.
  const notifications = { email: 'Confirme o e-mail do médico.' };
  backend.script('POST', 'Produto/dezeviz/vida/kovat/sinistros/930012/juntamedica', {
    body: { data: true, hasNotifications: true, notifications },
  });
  await page.getByRole('button', { name: 'Solicitar' }).click();
  await page.getByRole('button', { name: 'Concluir' }).click();
  await expect(page.getByText('Novo afastamento?')).toBeVisible();
  // After a finished request the details must stay closed, unlike after going back.
  await expect(panel).toHaveCount(0);
});

test.describe('a notice that is made by phone', () => {
  const next = (page: Page) => page.getByRole('button', { name: 'Próximo' }).click();
  // Headings of level 1 name the current step, so this also waits for the step to change.
  const step = (page: Page, name: string) =>
    expect(page.getByRole('heading', { level: 1, name })).toBeVisible();
  const place = {
    CEP: '01310-100',
    Endereço: 'Rua das Acácias',
    Número: '120',
    Bairro: 'Centro',
  };
  const insured = { 'Nome do segurado': 'Ana Lima', 'E-mail': 'ana@exemplo.com.br' };

  test('of a life claim asks a third party who they are, and tells whom to call', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar();
    await page.goto('/produtos/comunicar-sinistro-vida');
    await expect(page.getByRole('link', { name: '0800 555 0201' })).toBeVisible();
    await next(page);
    // Nothing was chosen yet, so the step must not change, and the message has to be scrolled to
    // where the member sees it.
    await expect(page.getByText('Campo obrigatório')).toBeInViewport();
    await page.getByLabel('Terceiro').check();
    await next(page);
    await step(page, 'Dados do terceiro');
    await expect(page.getByText('Passo 2 de 5')).toBeVisible();
    await page.getByRole('button', { name: 'Anterior' }).click();
    await expect(page.getByLabel('Terceiro')).toBeChecked();
    // The second step depends on this choice: a third party is asked about themselves first, while
    // the insured goes straight to their own data.
    await page.getByLabel('Segurado').check();
    await next(page);
    await step(page, 'Dados cadastrais');
    await preencher(page, {
      ...insured,
      'CPF do segurado': '529.982.247-25',
      'RG do segurado': '123456789',
      'Data de nascimento': '05/03/1980',
    });
    await next(page);
    await preencher(page, { ...place, Estado: 'São Paulo', Cidade: 'São Paulo' });
    await next(page);
    await preencher(page, { 'Causa do sinistro': 'Invalidez', 'Data do sinistro': '05/03/2026' });
    await page.getByRole('button', { name: /^Produto/ }).click();
    await page.locator('ion-modal').getByRole('button', { name: /Vida/ }).first().click();
    await page.getByRole('button', { name: 'Concluir' }).click();
    // Choosing a product brings up its coverages, and one of them has to be ticked before the
    // notice can be finished.
    await expect(page.getByText('Campo obrigatório')).toBeInViewport();
    await page.getByLabel('Invalidez', { exact: true }).last().check();
    // Taken just before the last tap, so that the comparison below covers whatever finishing the
    // notice might send.
    const before = backend.requests.length;
    await page.getByRole('button', { name: 'Concluir' }).click();
    await expect(page.getByText('Nada foi enviado.')).toContainText(
      /ligue para 0800 555 0201 e informe a apólice \d+/,
    );
    expect(backend.requests).toHaveLength(before);
    // What was entered stays readable on the last page, because the member has to repeat it on the
    // phone.
    await expect(page.getByRole('textbox', { name: 'Causa do sinistro' })).toHaveValue('Invalidez');
    for (const told of ['529.982.247-25', 'Rua das Acácias'])
      await expect(page.getByText(told)).toBeVisible();

    // Looked up inside this page's own element, so that the header of another page still in the
    // document is not hit. "Não" stays and "Sim" leaves for the life home.
    const leave = page.locator('comunicar-sinistro-vida generic-header').getByRole('button');
    await leave.click();
    await page.getByRole('button', { name: 'Não' }).click();
    await expect(page.getByText('Nada foi enviado.')).toBeVisible();
    await leave.click();
    await page.getByRole('button', { name: 'Sim' }).click();
    await expect(page).toHaveURL(/\/produtos\/vida$/);
  });

  test('demands no coverage of a policy that names none', async ({ page, entrar }) => {
    await entrar();
    // An empty object gives the policy no coverages. The step must then let the member pass, as
    // there is nothing to choose.
    await changeAnswer(page, 'ramos-elementares/apolices/*', () => ({}));
    await page.goto('/produtos/comunicar-sinistro-ramos-elementares');
    await preencher(page, { ...insured, 'CPF ou CNPJ do segurado': '529.982.247-25' });
    await next(page);
    await escolher(page, 'Apólice', /Residencial Completo/);
    await expect(page.getByText('Não encontramos coberturas')).toBeVisible();
    await next(page);
    await step(page, 'Endereço da ocorrência');
  });

  test('of damage to a home takes a city of the state, and two files', async ({ page, entrar }) => {
    const sheet = page.locator('ion-modal');
    await entrar();
    await page.goto('/produtos/comunicar-sinistro-ramos-elementares');
    await preencher(page, { ...insured, 'CPF ou CNPJ do segurado': '529.982.247-25' });
    await next(page);
    await page.getByRole('button', { name: /^Apólice/ }).click();
    await sheet.getByRole('button').last().click();
    await page.getByLabel('Danos elétricos').check();
    await next(page);
    await page.getByRole('button', { name: /^Cidade/ }).click();
    // The cities depend on the state, so without one there is only a hint to show.
    await expect(sheet).toContainText('Selecione um estado primeiro.');
    await sheet.getByRole('button', { name: 'Ok' }).click();
    // The last round changes the state after a city was chosen. Campinas is not in Bahia, so the
    // city must be cleared.
    for (const [field, choice] of [
      [/^Estado/, 'São Paulo'],
      [/^Cidade/, 'Campinas'],
      [/^Estado/, 'Bahia'],
    ] as const) {
      await page.getByRole('button', { name: field }).click();
      await sheet.getByLabel(choice, { exact: true }).check();
      await sheet.getByRole('button', { name: 'Confirmar' }).click();
      // The next field can only be tapped once the sheet has closed.
      await expect(sheet).toHaveCount(0);
    }
    await preencher(page, { ...place, 'Tipo de endereço': 'Residencial' });
    await next(page);
    // Exactly one field may be missing: the city that the change of state has cleared. The state
    // and the address are filled in.
    await expect(page.getByText('Campo obrigatório')).toHaveCount(1);
    await page.getByRole('button', { name: /^Cidade/ }).click();
    await sheet.getByRole('radio').first().check();
    await sheet.getByRole('button', { name: 'Confirmar' }).click();
    await next(page);

    await step(page, 'Dados da ocorrência');
    // Two files are allowed. The third brings up the notice about the limit and is dropped, so two
    // "Remover" buttons remain.
    for (const name of ['uma.pdf', 'outra.png', 'terceira.pdf']) {
      await page.getByRole('button', { name: 'Anexar arquivos' }).click();
      // Starts listening before the tap that opens the file dialog, so that its event cannot be
      // missed.
      const chooser = page.waitForEvent('filechooser');
      await page.getByRole('button', { name: 'Selecionar um arquivo' }).click();
      await (await chooser).setFiles({ name, mimeType: '', buffer: Buffer.from('x') });
    }
    await expect(page.getByText('Limite de anexos excedido!')).toBeVisible();
    await sheet.getByRole('button', { name: 'Ok' }).click();
    await expect(page.getByRole('button', { name: /^Remover/ })).toHaveCount(2);
  });
});
