import { expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import { campo, enviados, responder, segurar, tocar } from '../steps.ts';

interface RegistroDeVida {
  dadosPrincipais: object[];
}

const products = '/produtos/seguradora-dados-cadastrais';

test.describe('a holder', () => {
  test.beforeEach(({ entrar }) => entrar());

  test("changes a dependant's address; a new name needs a document", async ({ page, backend }) => {
    backend.script('GET', 'biometriaFacial/check-hash', { body: { data: { response: true } } });
    await page.goto(products);
    await tocar(page, /Nacional Apartamento/, /Clara/, 'Dados pessoais');
    await campo(page, 'Nome completo').fill('Clara Souza Prado');
    await tocar(page, 'Enviar alterações');
    await expect(page.getByText('Campo obrigatório')).toBeInViewport();
    await campo(page, 'Nome completo').fill('clara lima souza');

    await tocar(page, 'Endereço', /^CEP/);
    await campo(page, 'CEP').fill('99999999');
    await expect(page.getByText('CEP não encontrado')).toBeVisible();
    await campo(page, 'CEP').fill('22270000');
    await expect(page.getByText('Botafogo')).toBeVisible();
    await campo(page, 'Número').fill('45');
    await page.goBack();
    await responder(page, 'Voltar');
    await tocar(page, 'Próximo');
    const update = 'Produto/dezeviz/dadoscadastrais/:associado/atualizar';
    backend.script('PUT', update, { body: { data: null }, times: 1 });
    await tocar(page, 'Enviar alterações');
    await expect(page.getByText('não sabemos se o envio chegou')).toBeInViewport();
    await tocar(page, 'Enviar alterações');
    await expect(page.getByText(/Seu protocolo para essa operação é: \d+/)).toBeInViewport();
    expect(enviados(backend, '/atualizar').at(-1)).toMatchObject({
      cep: '22270000',
      estado: 'RJ',
      numero: '45',
      documentos: [],
    });
  });

  test('completes an address that is on record without its neighbourhood', async ({
    page,
    backend,
  }) => {
    backend.script('GET', 'biometriaFacial/check-hash', { body: { data: { response: true } } });
    await changeAnswer(page, 'dadoscadastrais/0*', (ficha: { endereco: object }) => ({
      ...ficha,
      endereco: { ...ficha.endereco, bairro: null },
    }));
    await page.goto(products);
    await tocar(page, /Nacional Apartamento/, /Clara/, 'Completar endereço', 'Próximo');
    await expect(page.getByText('Campo obrigatório')).toBeInViewport();
    await campo(page, 'Bairro').fill('Consolação');
    await tocar(page, 'Próximo');
    await expect(page.getByText('Falta informar')).toHaveCount(0);
    await tocar(page, 'Enviar alterações');
    await expect(page.getByText(/Seu protocolo para essa operação é: \d+/)).toBeInViewport();
  });

  test('an address whose form a reload has closed leads back to the start', async ({
    page,
    backend,
  }) => {
    backend.script('GET', 'biometriaFacial/check-hash', { body: { data: { response: true } } });
    await page.goto(products);
    await tocar(page, /Nacional Apartamento/, /Clara/, 'Endereço', /^CEP/);
    await expect(page).toHaveURL(/endereco$/);
    await page.goBack();
    await expect(page).toHaveURL(/atualizacao/);
    await page.goForward();
    await expect(page).toHaveURL(/endereco$/);
    await page.reload();
    await expect(page).toHaveURL(products);
  });

  test('is asked before changes are lost, and sees a refusal', async ({ page, backend }) => {
    await page.goto(products);
    await tocar(page, /Residencial Completo/, /^E-mail/);
    await campo(page, 'E-mail').fill('nova@exemplo.com');
    await tocar(page, 'Voltar');
    await expect(page.getByText('Sair da página?')).toBeVisible();
    await page.locator('ion-modal').getByRole('button', { name: 'Voltar' }).click();
    const path = 'Produto/dezeviz/ramos-elementares/beneficiario/dados-principais';
    backend.script('POST', path, {
      body: { data: null, hasNotifications: true, mensagem: 'Apólice suspensa.' },
      times: 1,
    });
    await tocar(page, 'Enviar alterações');
    await expect(page.getByText('Apólice suspensa.')).toBeInViewport();
    await tocar(page, 'Enviar alterações');
    await expect(page.getByRole('heading', { name: 'Alterações enviadas' })).toBeInViewport();
  });

  test("adds and removes a dependant's dental contacts", async ({ page, backend }) => {
    backend.script('GET', 'biometriaFacial/check-hash', { body: { data: { response: true } } });
    await page.goto(
      '/produtos/odonto-dados-cadastrais/visualizacao?beneficiario=03120007720154010&exibirDadosContato=true',
    );
    await tocar(
      page,
      'Telefones',
      'Remover telefone',
      'Adicionar novo telefone',
      'Enviar alterações',
    );
    await expect(campo(page, 'Celular').last()).toBeFocused();
    await campo(page, 'Celular').last().fill('21912345678');
    await tocar(page, 'Enviar alterações');
    await expect(page.getByRole('heading', { name: 'Alterações enviadas' })).toBeInViewport();
    const contatos = [
      { tipoOperacao: 'A', sequencial: 1, classificacaoContrato: 'C' },
      { tipoOperacao: 'I', sequencial: 0, numeroDddTelefone: 21, numeroTelefone: 912345678 },
      { tipoOperacao: 'A', sequencial: 3, classificacaoContrato: 'E' },
      { tipoOperacao: 'E', sequencial: 2, classificacaoContrato: 'T' },
    ];
    expect(enviados(backend, 'movimentacao/enderecos')).toMatchObject([{ contatos }]);
  });

  for (const [rotulo, valor, enviado] of [
    ['Telefone', '11987654321', { ddd_telefone: '11', telefone: '987654321' }],
    [
      'E-mail',
      'nova@exemplo.com',
      { ddd_telefone: '', telefone: '87654321', nm_email: 'nova@exemplo.com' },
    ],
  ] as const) {
    test(`changes a life policy's ${rotulo}, whose phone is an old one`, async ({
      page,
      backend,
    }) => {
      await changeAnswer(page, 'vida/dadosCadastrais/*/*', (vida: RegistroDeVida) => ({
        dadosPrincipais: vida.dadosPrincipais.map((um) => ({
          ...um,
          telefones: [{ numeroDDD: '', numeroTelefone: '87654321' }],
        })),
      }));
      await page.goto(products);
      await tocar(page, /Vida Individual Mais/, new RegExp(`^${rotulo}$`));
      await campo(page, rotulo).fill(valor);
      await tocar(page, 'Enviar alterações');
      await expect(page.getByRole('heading', { name: 'Alterações enviadas' })).toBeInViewport();
      expect(enviados(backend, 'vida/dadosCadastrais')).toMatchObject([
        { cd_proposta: '793120045', ...enviado },
      ]);
    });
  }

  test("changes the account's e-mail, and learns which contract has kept the old one", async ({
    page,
    backend,
  }) => {
    await page.goto('/orbel/dados-cadastrais');
    await tocar(page, 'Alterar E-mail');
    await campo(page, 'Informe sua senha').fill('errada');
    await tocar(page, 'Salvar');
    await expect(page.getByText('Informe um e-mail diferente do atual')).toBeInViewport();
    await campo(page, 'E-mail').fill('nova@exemplo.com');
    await tocar(page, 'Salvar');
    await expect(page.getByText('Senha incorreta')).toBeInViewport();

    backend.script('PUT', 'Produto/dezeviz/vida/dadosCadastrais', { status: 500 });
    await campo(page, 'Informe sua senha').fill('Vestra@123');
    for (const name of [/Saúde ·/, /Odonto ·/, /Residencial ·/, /Vida Individual/])
      await page.getByRole('switch', { name }).check();
    await tocar(page, 'Salvar');
    await expect(page.getByText('Atualizado', { exact: true })).toHaveCount(3);
    await expect(
      page.getByText('Não foi possível aplicá-lo em: Vida Individual Mais'),
    ).toBeInViewport({ timeout: 8000 });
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
      if (aba === outra) await aba.goto(`${backend.url}/orbel/dados-cadastrais`);
      await tocar(aba, `Alterar ${dado}`);
      await expect(aba.getByRole('switch')).not.toHaveCount(0);
      await campo(aba, dado).fill(valor);
      await campo(aba, 'Informe sua senha').fill('Vestra@123');
      await tocar(aba, 'Salvar');
      await expect(aba.getByText('foi alterado com sucesso')).toBeInViewport();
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
    await page.goto('/orbel/dados-cadastrais');
    await tocar(page, 'Alterar E-mail');
    await campo(page, 'E-mail').fill('nova@exemplo.com');
    await campo(page, 'Informe sua senha').fill('Vestra@123');
    const release = await segurar(page, '**/alterar-dados-cadastrais-perfil');
    await tocar(page, 'Salvar');
    await page.locator('ion-modal').getByRole('button', { name: 'Fechar' }).dispatchEvent('click');
    await expect(page.locator('alterar-contato-modal')).toHaveCount(0);
    release();
    await expect(page.getByText('Seu e-mail foi alterado com sucesso')).toBeInViewport();
    await expect(page.getByText('nova@exemplo.com').first()).toBeVisible();
    expect(enviados(backend, 'alterar-dados-cadastrais-perfil')).toHaveLength(1);
  });

  test("edits one of the insurer's contacts while a face check holds", async ({
    page,
    backend,
  }) => {
    backend.script('GET', 'biometriaFacial/check-hash', { body: { data: { response: true } } });
    await page.goto('/orbel/dados-cadastrais/manter-dados-contato/email?data={}');
    await tocar(page, /Trabalho/);
    await page.locator('ion-modal').getByText('Editar').click();
    await campo(page, 'E-mail').fill('marina@firma.com.br');
    await tocar(page, 'Salvar');
    await expect(page.getByRole('button', { name: /marina@firma.com.br/ })).toBeVisible();
    expect(enviados(backend, 'contatos/email')).toMatchObject([{ id: 2, channel: 'APP_VARELO' }]);
  });
});

test('whoever has outdated data reviews them from the home', async ({ page, backend, entrar }) => {
  await entrar('dados desatualizados');
  await page.goto('/orbel/home');
  await tocar(page, 'Revisar agora');
  await expect(page.getByRole('heading', { name: 'Revisão de dados' })).toBeFocused();
  await page
    .getByRole('radiogroup', { name: /Seu telefone/ })
    .getByLabel('Está incorreto')
    .check();
  await tocar(page, 'Continuar');
  await expect(page.getByRole('heading', { name: /^Informe seus dados/ })).toBeFocused();
  await campo(page, 'DDD + Telefone').fill('21912345678');
  await tocar(page, 'Voltar', 'Continuar');
  backend.script('PUT', 'Produto/dezeviz/atualizar-enriquecimento', { status: 500, times: 1 });
  await tocar(page, /^Enviar$/);
  await expect(page.getByText('Por favor, tente novamente')).toBeInViewport();
  await tocar(page, /^Enviar$/);
  await expect(page.getByRole('heading', { name: 'A Vozodiz Vestra agradece' })).toBeInViewport();
  expect(enviados(backend, '/atualizar')).toMatchObject([
    { enriquecimento: 'true', numeroCelular: '21912345678' },
  ]);
  // The second try sends the same protocol as the first.
  const [primeira, segunda] = enviados(backend, 'atualizar-enriquecimento');
  expect(primeira).toMatchObject({ protocol: expect.stringMatching(/^\d{20}$/) });
  expect(segunda).toEqual(primeira);
});

test('whoever only confirms the data needs no document', async ({ page, backend, entrar }) => {
  await entrar('dados desatualizados');
  await page.goto('/orbel/home');
  await tocar(page, 'Revisar agora', 'Continuar');
  await expect(page.getByRole('heading', { name: 'A Vozodiz Vestra agradece' })).toBeInViewport();
  expect(enviados(backend, '/atualizar')).toMatchObject([{ documentos: [{ temporario: true }] }]);
});
