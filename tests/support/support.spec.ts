import type { Page } from '@playwright/test';

import { members } from '../../backend/members.ts';
import { entrarPelaTela, expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import { anexar, enviados, escolher, preencher, segurar, tocar } from '../steps.ts';

test.use({ tenant: 'singular' });

const enviar = (page: Page) => page.getByRole('button', { name: 'Enviar', exact: true }).click();

/** Unfolds the part "Ouvidoria" on the cooperative's own card, which is already open. */
async function abrirOuvidoria(page: Page): Promise<void> {
  await page.goto('/sac');
  await page.getByText('Ouvidoria', { exact: true }).filter({ visible: true }).click();
}

test('a question is found by a word of its answer', async ({ page }) => {
  await page.goto('/home-ajuda');
  await page.getByRole('link', { name: 'Plano de saúde' }).click();
  await page.getByRole('searchbox').fill('URGÊNCIAS');
  await expect(page.locator('summary')).toHaveText(['O que é carência?']);
  await page.locator('summary').click();
  await expect(page.getByText('É o tempo de espera')).toBeVisible();
});

test('the field one types into stays in view when the keyboard takes its room', async ({
  page,
}) => {
  await page.goto('/contato-email-sac/1');
  const mensagem = page.getByRole('textbox', { name: 'Mensagem' });
  await mensagem.focus();
  await page.setViewportSize({ width: 360, height: 400 });
  await expect(mensagem).toBeInViewport({ ratio: 0.9 });
});

test('a visitor writes to the service desk, and a refusal is not shown as sent', async ({
  page,
  backend,
}) => {
  const caminho = 'cms/faleconosco/contatos/enviar-email';
  backend.script('POST', caminho, { body: { data: null }, times: 1 });
  await page.goto('/sac');
  await expect(page.getByRole('heading', { name: 'Para Cooperados' })).toBeVisible();
  await expect(page.getByRole('link', { name: 'Ligação gratuita' })).toHaveAttribute(
    'href',
    'tel:08005550101',
  );
  await page.getByRole('button', { name: 'Enviar mensagem' }).click();
  await escolher(page, 'Assunto', 'Acesso e cadastro');
  await preencher(page, {
    Nome: 'Ana Reis',
    'E-mail': 'ana@exemplo.com.br',
    CPF: '11111111111',
    Telefone: '11987654321',
    Mensagem: 'Não consigo entrar.',
  });
  await enviar(page);
  await expect(page.getByText('Informe um CPF válido')).toBeInViewport();
  await preencher(page, { CPF: '52998224725' });
  await enviar(page);
  await expect(page.getByText('Não foi possível enviar o e-mail!')).toBeInViewport();
  backend.script('POST', caminho, { status: 504, times: 1 });
  await enviar(page);
  await expect(page.getByText('não sabemos se o envio chegou')).toBeVisible();
  await enviar(page);
  await page.getByRole('button', { name: 'Enviar outra mensagem' }).click();
  await expect(page.getByRole('textbox', { name: 'Mensagem' })).toBeEmpty();
});

for (const [tenant, name] of [
  ['dezeviz', 'Vozodiz Vestra'],
  ['odonto', 'Vestra Odonto'],
  ['faculdadevestra', 'Faculdade Vestra'],
] as const) {
  test.describe(`in the app of ${name}`, () => {
    test.use({ tenant });
    test('who can not log in finds its service desk', async ({ page }) => {
      await page.goto('/sac');
      await expect(page.getByRole('button', { name })).toBeVisible();
    });
  });
}

test('nothing lies over the way out while a message is sent', async ({ page }) => {
  await page.goto('/contato-email-sac/1');
  await escolher(page, 'Assunto', 'Acesso e cadastro');
  await preencher(page, {
    Nome: 'Ana Reis',
    'E-mail': 'ana@exemplo.com.br',
    CPF: '52998224725',
    Telefone: '11987654321',
    Mensagem: 'Não consigo entrar.',
  });
  const soltar = await segurar(page, '**/enviar-email');
  await enviar(page);
  // The form is locked, but can be read.
  const nome = page.getByRole('textbox', { name: 'Nome' });
  await expect(nome).not.toBeInViewport();
  await page.mouse.move(180, 300);
  await page.mouse.wheel(0, -5000);
  await expect(nome).toBeInViewport();
  await page.getByRole('button', { name: 'Voltar' }).click();
  await page.getByRole('button', { name: 'Sair', exact: true }).click();
  await expect(page).toHaveURL(/sac$/);
  soltar();
  await expect(page.getByText('o seu envio chegou')).toBeVisible();
});

test('a member writes to the ombudsman about a protocol, with a document', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  const protocolo = {
    numeroProtocolo: '4711',
    tipoAtendimento: 'Reembolso',
    dataAbertura: '05/03/2026',
  };
  backend.script('GET', 'Produto/vestra/protocolos', { body: { data: [protocolo] } });
  await abrirOuvidoria(page);
  await expect(page.getByText('Para Cooperados')).toBeHidden();
  await page.getByRole('button', { name: 'ouvidoria@' }).click();
  await page.getByRole('button', { name: 'Avançar' }).click();
  await page.getByRole('radio', { name: 'Reembolso - 05/03' }).check();
  await page.getByRole('button', { name: 'Avançar' }).click();

  await escolher(page, 'Assunto', 'Problema no aplicativo');
  await escolher(page, 'Funcionalidade', 'Reembolso');
  await escolher(page, 'Assunto', 'Reclamação');
  await preencher(page, { Mensagem: 'Ainda sem resposta.' });
  await anexar(page);
  // If the document can't be sent, the message isn't sent either: the page must not say that it may have
  // arrived.
  backend.script('POST', 'cms/feedback/anexos', { status: 502, times: 1 });
  await enviar(page);
  await expect(page.getByText('Não foi possível enviar. Tente novamente')).toBeInViewport();
  await enviar(page);
  await expect(page.getByRole('dialog', { name: 'Mensagem enviada' })).toBeVisible();
  await expect(page.getByText('confira se chegou')).toHaveCount(0);
  expect(enviados(backend, 'enviar-email')).toMatchObject([
    {
      idContato: 107,
      idAssunto: 4,
      idSubAssunto: null,
      numeroProtocolo: '4711',
      anexos: [{ nome: 'nota.pdf' }],
    },
  ]);
});

test('a member is asked for the protocol of a complaint, also when their plans could not be read at first', async ({
  page,
  backend,
}) => {
  const planos = 'Produto/vestra/plano';
  backend.script('GET', planos, { status: 500 });
  await entrarPelaTela(page, members('singular')[0]);
  await page.goto('/contato-auditoria?idContato=4&protocoloObrigatorio=true');
  await tocar(page, 'Avançar');
  const tentar = page.getByRole('button', { name: 'Tentar novamente' });
  await expect(tentar).toBeVisible();
  backend.script('GET', planos, {});
  await tentar.click();
  await page.getByRole('radio').first().check();
  await tocar(page, 'Avançar');
  await expect(page).toHaveURL(/numeroProtocolo=\d{4}/);
});

test('a message to the service desk shows in whose name it goes', async ({
  page,
  backend,
  entrar,
}) => {
  const { contracts } = await entrar();
  const neto = contracts[0].cards[2].person;
  await page.goto('/sac');
  await page.getByRole('button', { name: 'Enviar mensagem' }).click();
  await page.getByRole('button', { name: 'Trocar' }).click();
  await page.locator('ion-modal').getByText(neto.nome).click();
  await expect(page.locator('card-change')).toContainText(neto.nome);
  await escolher(page, 'Assunto', 'Acesso e cadastro');
  await preencher(page, { Mensagem: 'Quero mudar o meu endereço.' });
  await enviar(page);
  await expect(page.getByRole('dialog', { name: 'Mensagem enviada' })).toBeVisible();
  expect(enviados(backend, 'enviar-email')).toMatchObject([{ cpf: neto.cpf }]);
});

async function pedirReanalise(page: Page): Promise<void> {
  await preencher(page, {
    Endereço: 'Rua Augusta',
    Número: '1500',
    Cidade: 'Salvador',
    CEP: '01304001',
    Justificativa: 'Tenho novos exames.',
  });
  await escolher(page, 'Estado', 'Bahia');
  await enviar(page);
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page.locator('protocolo')).toContainText(/\d{20}/);
}

test('a reanalysis needs no kind, and gives its protocol', async ({ page, backend, entrar }) => {
  await entrar();
  // The request is accepted, though the answer carries a notification beside the protocol.
  await page.route('**/enviarmanifestacao', async (rota) => {
    const response = await rota.fetch();
    const { data } = (await response.json()) as { data: string };
    await rota.fulfill({ response, json: { data, hasNotifications: true, mensagem: 'Aviso' } });
  });
  await abrirOuvidoria(page);
  await page.getByRole('link', { name: 'Formulário de Reanálise' }).click();
  await pedirReanalise(page);
  expect(enviados(backend, 'enviarmanifestacao')).toMatchObject([
    { tipoFormulario: 'reanalise', tipoManifestacao: null, carteira: '08650001234567000' },
  ]);
  await page.goto('/orbel/protocolos-selecao-produto');
  await expect(page.getByRole('button', { name: /Pedido de reanálise/ })).toBeVisible();
});

test('a form leads to what it could not load, and is sent once that is there', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  backend.script('GET', 'Produto/faleconosco/estados', { status: 500, times: 1 });
  backend.script('POST', 'Produto/faleconosco/enviarmanifestacao', { body: { data: null } });
  await page.goto('/formulario-ouvidoria?typeForm=reanalise');
  await preencher(page, {
    Endereço: 'Rua Augusta',
    Número: '1500',
    Cidade: 'Salvador',
    CEP: '01304001',
    Justificativa: 'Tenho novos exames.',
  });
  await page.getByRole('button', { name: 'Anexar' }).scrollIntoViewIfNeeded();
  await enviar(page);
  const tentar = page.getByRole('button', { name: 'Tentar novamente' });
  await expect(tentar).toBeInViewport();
  await tentar.click();
  await escolher(page, 'Estado', 'Bahia');
  await enviar(page);
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(page.getByText('Enviado com sucesso!')).toBeVisible();
});

test('a doctor without a plan reads whom to call, before a form that asks for a card, and writes without a protocol', async ({
  page,
  entrar,
}) => {
  await entrar('médico cooperado sem plano');
  await page.goto('/formulario-ouvidoria?typeForm=reanalise');
  await expect(page.getByText('fale com a Ouvidoria por telefone')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Enviar' })).toHaveCount(0);
  await page.goto('/contato-auditoria?idContato=4');
  await tocar(page, 'Avançar');
  await expect(page).toHaveURL(/numeroProtocolo=0/);
});

test.describe('in the dental app', () => {
  test.use({ tenant: 'odonto' });

  test('who only pays for the plans of others writes to the ombudsman about one of them', async ({
    page,
    backend,
    entrar,
  }) => {
    const { paidForOthers } = await entrar('paga os planos da mãe');
    const [{ numero, person }] = paidForOthers[1].cards;
    await page.goto('/formulario-ouvidoria?typeForm=reanalise');
    await escolher(page, 'Plano', person.nome);
    await pedirReanalise(page);
    expect(enviados(backend, 'enviarmanifestacao')).toMatchObject([{ carteira: numero }]);
  });

  test('tickets are opened, added to, and found again', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/produtos/odonto-chamados');
    await page.getByRole('link', { name: 'Abrir chamado' }).click();
    await escolher(page, 'Tópico', 'Financeiro');
    await escolher(page, 'Tipo', 'Dúvida');
    await preencher(page, { Assunto: 'Reajuste', Mensagem: 'Por que o valor mudou?' });
    await page.getByRole('button', { name: 'Salvar' }).click();
    await preencher(page, { Comentário: 'É o boleto de março.' });
    await page.keyboard.press('Enter');
    await expect(page.getByRole('article')).toHaveText([/boleto de março/, /valor mudou/]);

    await page.getByRole('button', { name: 'Voltar' }).click();
    await page.getByRole('button', { name: 'Abertos' }).click();
    await expect(page.getByRole('link', { name: 'Chamado nº' })).toHaveText([
      /Reajuste/,
      /Dentista/,
    ]);
  });

  test('a ticket without its state can be answered, and keeps its messages', async ({
    page,
    entrar,
  }) => {
    await entrar();
    const semEstado = (ticket: object) => ({ ...ticket, status: undefined });
    await changeAnswer(page, 'odonto/chamados/3', semEstado);
    await changeAnswer(page, 'odonto/chamados/3/mensagens', () => ({ id: 3 }));
    await page.goto('/produtos/odonto-chamado-detalhe/3');
    await preencher(page, { Comentário: 'Deu certo.' });
    await page.keyboard.press('Enter');
    await expect(page.getByRole('article')).toHaveText([/Deu certo/, /em contato/, /Sorriso/]);
  });

  test('tickets that are left while they are sent tell when they have arrived, and are in the list', async ({
    page,
    entrar,
  }) => {
    await entrar();
    await page.goto('/produtos/odonto-chamados');
    await page.getByRole('link', { name: 'Abrir chamado' }).click();
    const soltar = await segurar(page, '**/odonto/chamados');
    await escolher(page, 'Tópico', 'Financeiro');
    await escolher(page, 'Tipo', 'Dúvida');
    await preencher(page, { Assunto: 'Reajuste', Mensagem: 'Por que o valor mudou?' });
    await page.getByRole('button', { name: 'Salvar' }).click();
    await page.getByRole('button', { name: 'Voltar' }).last().click();
    await expect(page.getByText('O envio já começou')).toBeVisible();
    await page.getByRole('button', { name: 'Sair', exact: true }).click();
    await expect(page).toHaveURL(/odonto-chamados$/);
    soltar();
    await expect(page.getByText('o seu envio chegou')).toBeVisible();
    await page.getByRole('button', { name: 'Abertos' }).click();
    await expect(page.getByRole('link', { name: /Reajuste/ })).toBeVisible();
  });
});
