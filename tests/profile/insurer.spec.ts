import { expect, test } from '../app.ts';
import { enviados, responder, segurar } from '../steps.ts';
import { controls } from './steps.ts';

const products = '/produtos/seguradora-dados-cadastrais';

test.describe('a holder', () => {
  test.beforeEach(({ entrar }) => entrar());

  test("changes a dependant's address; a new name needs a document", async ({ page, backend }) => {
    const { tap, field } = controls(page);
    backend.script('GET', 'biometriaFacial/check-hash', { body: { data: { response: true } } });
    await page.goto(products);
    await tap(/Nacional Apartamento/);
    await tap(/Clara/);
    await tap('Dados pessoais');
    await field('Nome completo').fill('Clara Souza Prado');
    await tap('Enviar alterações');
    await expect(page.getByText('Campo obrigatório')).toBeVisible();
    await field('Nome completo').fill('clara lima souza');

    await tap('Endereço');
    await tap(/^CEP/);
    await field('CEP').fill('99999999');
    await expect(page.getByText('CEP não encontrado')).toBeVisible();
    await field('CEP').fill('22270000');
    await expect(page.getByText('Botafogo')).toBeVisible();
    await field('Número').fill('45');
    await page.goBack();
    await responder(page, 'Voltar');
    await tap('Próximo');
    const update = 'Produto/dezeviz/dadoscadastrais/:associado/atualizar';
    backend.script('PUT', update, { body: { data: null }, times: 1 });
    await tap('Enviar alterações');
    await expect(page.getByText('não sabemos se o envio chegou')).toBeVisible();
    await tap('Enviar alterações');
    await expect(page.getByText(/Seu protocolo para essa operação é: \d+/)).toBeVisible();
    expect(enviados(backend, '/atualizar').at(-1)).toMatchObject({
      cep: '22270000',
      estado: 'RJ',
      numero: '45',
      documentos: [],
    });
  });

  test('an address whose form a reload has closed leads back to the start', async ({
    page,
    backend,
  }) => {
    const { tap } = controls(page);
    backend.script('GET', 'biometriaFacial/check-hash', { body: { data: { response: true } } });
    await page.goto(products);
    await tap(/Nacional Apartamento/);
    await tap(/Clara/);
    await tap('Endereço');
    await tap(/^CEP/);
    await expect(page).toHaveURL(/endereco$/);
    await page.goBack();
    await expect(page).toHaveURL(/atualizacao/);
    await page.goForward();
    await expect(page).toHaveURL(/endereco$/);
    await page.reload();
    await expect(page).toHaveURL(products);
  });

  test('is asked before changes are lost, and sees a refusal', async ({ page, backend }) => {
    const { tap, field, heading } = controls(page);
    await page.goto(products);
    await tap(/Residencial Completo/);
    await tap(/^E-mail/);
    await field('E-mail').fill('nova@exemplo.com');
    await tap('Voltar');
    await expect(page.getByText('Sair da página?')).toBeVisible();
    await page.locator('ion-modal').getByRole('button', { name: 'Voltar' }).click();
    const path = 'Produto/dezeviz/ramos-elementares/beneficiario/dados-principais';
    backend.script('POST', path, {
      body: { data: null, hasNotifications: true, mensagem: 'Apólice suspensa.' },
      times: 1,
    });
    await tap('Enviar alterações');
    await expect(page.getByText('Apólice suspensa.')).toBeVisible();
    await tap('Enviar alterações');
    await expect(heading('Alterações enviadas')).toBeVisible();
  });

  test("adds and removes a dependant's dental contacts", async ({ page, backend }) => {
    const { tap, field, heading } = controls(page);
    backend.script('GET', 'biometriaFacial/check-hash', { body: { data: { response: true } } });
    await page.goto(
      '/produtos/odonto-dados-cadastrais/visualizacao?beneficiario=03120007720154010&exibirDadosContato=true',
    );
    await tap('Telefones');
    await tap('Remover telefone');
    await tap('Adicionar novo telefone');
    await tap('Enviar alterações');
    await expect(field('Celular').last()).toBeFocused();
    await field('Celular').last().fill('21912345678');
    await tap('Enviar alterações');
    await expect(heading('Alterações enviadas')).toBeVisible();
    const contatos = [
      { tipoOperacao: 'A', sequencial: 1, classificacaoContrato: 'C' },
      { tipoOperacao: 'I', sequencial: 0, numeroDddTelefone: 21, numeroTelefone: 912345678 },
      { tipoOperacao: 'A', sequencial: 3, classificacaoContrato: 'E' },
      { tipoOperacao: 'E', sequencial: 2, classificacaoContrato: 'T' },
    ];
    expect(enviados(backend, 'movimentacao/enderecos')).toMatchObject([{ contatos }]);
  });

  test('changes the phone of a life policy', async ({ page, backend }) => {
    const { tap, field, heading } = controls(page);
    await page.goto(products);
    await tap(/Vida Individual Mais/);
    await tap(/^Telefone$/);
    await field('Telefone').fill('11987654321');
    await tap('Enviar alterações');
    await expect(heading('Alterações enviadas')).toBeVisible();
    expect(enviados(backend, 'vida/dadosCadastrais')).toMatchObject([
      { cd_proposta: '793120045', ddd_telefone: '11', telefone: '987654321' },
    ]);
  });

  test("changes the account's e-mail, and learns which contract has kept the old one", async ({
    page,
    backend,
  }) => {
    const { tap, field } = controls(page);
    await page.goto('/orbel/dados-cadastrais');
    await tap('Alterar E-mail');
    await field('Informe sua senha').fill('errada');
    await tap('Salvar');
    await expect(page.getByText('Informe um e-mail diferente do atual')).toBeVisible();
    await field('E-mail').fill('nova@exemplo.com');
    await tap('Salvar');
    await expect(page.getByText('Senha incorreta')).toBeVisible();

    backend.script('PUT', 'Produto/dezeviz/vida/dadosCadastrais', { status: 500 });
    await field('Informe sua senha').fill('Vestra@123');
    for (const name of [/Saúde ·/, /Odonto ·/, /Residencial ·/, /Vida Individual/])
      await page.getByRole('switch', { name }).check();
    await tap('Salvar');
    await expect(page.getByText('Atualizado', { exact: true })).toHaveCount(3);
    await expect(page.getByText('Não foi possível aplicá-lo em: Vida Individual Mais')).toBeVisible(
      { timeout: 8000 },
    );
    await expect(page.getByText('nova@exemplo.com').first()).toBeVisible();
  });

  test("changes the account's phone, and keeps an e-mail that was changed in another tab", async ({
    page,
    backend,
    context,
  }) => {
    await page.goto('/orbel/dados-cadastrais');
    await expect(page.getByText('marina.souza@exemplo.com.br').first()).toBeVisible();
    const outra = await context.newPage();
    for (const [aba, dado, valor] of [
      [outra, 'E-mail', 'nova@exemplo.com'],
      [page, 'Telefone', '21912345678'],
    ] as const) {
      const { tap, field } = controls(aba);
      if (aba === outra) await aba.goto(`${backend.url}/orbel/dados-cadastrais`);
      await tap(`Alterar ${dado}`);
      await expect(aba.getByRole('switch')).not.toHaveCount(0);
      await field(dado).fill(valor);
      await field('Informe sua senha').fill('Vestra@123');
      await tap('Salvar');
      await expect(aba.getByText('foi alterado com sucesso')).toBeVisible();
      await expect(aba.getByText('Os seus contratos continuam com o')).toBeVisible();
    }
    expect(enviados(backend, 'alterar-dados-cadastrais-perfil').at(-1)).toMatchObject({
      email: 'nova@exemplo.com',
      telefone: '+5521912345678',
    });
    await expect(page.getByText('nova@exemplo.com').first()).toBeVisible();
  });

  test('closes the sheet before a slow answer, and still gets the new e-mail', async ({
    page,
    backend,
  }) => {
    const { tap, field } = controls(page);
    await page.goto('/orbel/dados-cadastrais');
    await tap('Alterar E-mail');
    await field('E-mail').fill('nova@exemplo.com');
    await field('Informe sua senha').fill('Vestra@123');
    const release = await segurar(page, '**/alterar-dados-cadastrais-perfil');
    await tap('Salvar');
    await page.locator('ion-modal').getByRole('button', { name: 'Fechar' }).dispatchEvent('click');
    await expect(page.locator('alterar-contato-modal')).toHaveCount(0);
    release();
    await expect(page.getByText('Seu e-mail foi alterado com sucesso')).toBeVisible();
    await expect(page.getByText('nova@exemplo.com').first()).toBeVisible();
    expect(enviados(backend, 'alterar-dados-cadastrais-perfil')).toHaveLength(1);
  });

  test("edits one of the insurer's contacts while a face check holds", async ({
    page,
    backend,
  }) => {
    const { tap, field } = controls(page);
    backend.script('GET', 'biometriaFacial/check-hash', { body: { data: { response: true } } });
    await page.goto('/orbel/dados-cadastrais/manter-dados-contato/email?data={}');
    await tap(/Trabalho/);
    await page.locator('ion-modal').getByText('Editar').click();
    await field('E-mail').fill('marina@firma.com.br');
    await tap('Salvar');
    await expect(page.getByRole('button', { name: /marina@firma.com.br/ })).toBeVisible();
    expect(enviados(backend, 'contatos/email')).toMatchObject([{ id: 2, channel: 'APP_VARELO' }]);
  });
});

test('whoever has outdated data reviews them from the home', async ({ page, backend, entrar }) => {
  const { tap, field, heading } = controls(page);
  await entrar('dados desatualizados');
  await page.goto('/orbel/home');
  await tap('Revisar agora');
  await expect(heading('Revisão de dados')).toBeFocused();
  await page
    .getByRole('radiogroup', { name: /Seu telefone/ })
    .getByLabel('Está incorreto')
    .check();
  await tap('Continuar');
  await expect(heading(/^Informe seus dados/)).toBeFocused();
  await field('DDD + Telefone').fill('21912345678');
  await tap('Voltar');
  await tap('Continuar');
  backend.script('PUT', 'Produto/dezeviz/atualizar-enriquecimento', { status: 500, times: 1 });
  await tap(/^Enviar$/);
  await expect(page.getByText('Por favor, tente novamente')).toBeVisible();
  await tap(/^Enviar$/);
  await expect(heading('A Vozodiz Vestra agradece')).toBeVisible();
  expect(enviados(backend, '/atualizar')).toMatchObject([
    { enriquecimento: 'true', numeroCelular: '21912345678' },
  ]);
  // The second try confirms the protocol that is there.
  const [primeira, segunda] = enviados(backend, 'atualizar-enriquecimento');
  expect(primeira).toMatchObject({ protocol: expect.stringMatching(/^\d{20}$/) });
  expect(segunda).toEqual(primeira);
});

test('whoever only confirms the data needs no document', async ({ page, backend, entrar }) => {
  const { tap, heading } = controls(page);
  await entrar('dados desatualizados');
  await page.goto('/orbel/home');
  await tap('Revisar agora');
  await tap('Continuar');
  await expect(heading('A Vozodiz Vestra agradece')).toBeVisible();
  expect(enviados(backend, '/atualizar')).toMatchObject([{ documentos: [{ temporario: true }] }]);
});
