import { caminhos } from '#core/config/caminhos';
import { expect, test } from '../app.ts';
import { atrasar, campo, enviados, janela, texto, tocar } from '../steps.ts';

test.use({ tenant: 'singular', permissions: ['clipboard-write'] });
test.beforeEach(({ entrar }) => entrar());

test('a new address gets a protocol, which is then in the list', async ({ page }) => {
  await page.goto('/orbel/enderecos');
  await tocar(page, 'Adicionar endereço');
  await campo(page, 'Número').fill('45');
  await campo(page, 'CEP').fill('22270000');
  await expect(campo(page, 'Bairro')).toHaveValue('Botafogo');
  await page.getByLabel('Comercial').check();
  await tocar(page, 'Enviar solicitação');
  await expect(page.getByText('Escolha ao menos uma correspondência')).toBeInViewport();
  await page.getByLabel('Informativos').check();
  await tocar(page, 'Enviar solicitação');
  // The form below the window has already closed: however the window closes, the same request can't be sent
  // again.
  const done = janela(page).getByRole('button', { name: 'Concluir' });
  await expect(done).toBeInViewport();
  await expect(page).toHaveURL('/orbel/enderecos');
  // Some screen readers leave out whatever lies outside of the open window.
  await tocar(page, 'Copiar');
  await expect(janela(page).getByRole('status')).toHaveText('Copiado com sucesso!');
  await done.click();
  await expect(page.getByText(/Pátria, 45, Botafogo/)).toBeVisible();

  await page.goto('/orbel/protocolos-selecao-produto');
  await tocar(page, /Alteração de endereço/);
  await expect(page.getByRole('button', { name: 'Gerar PDF' })).toBeVisible();
});

test('addresses are those of the person chosen, who is named there', async ({ page, backend }) => {
  await page.goto('/orbel/enderecos');
  await expect(page.getByText('Para Antônio')).toBeVisible();
  await page.goto('/produtos/autorizacoes-solicitar');
  await tocar(page, 'Trocar');
  await page.getByText(/Lúcia/).last().click();
  await expect(texto(page, /Lúcia/)).toBeVisible();
  const dela = { id: 7, titulo: 'Casa de Lúcia', tiposEndereco: [1], tiposCorrespondencia: [1] };
  backend.script('GET', 'Configuracao/enderecos/v2', { body: { data: [dela] } });
  for (const pagina of ['endereco-form', 'dados-cadastrais-endereco', 'enderecos']) {
    await page.goto(`/orbel/${pagina}`);
    await expect(page.getByText('Para Lúcia')).toBeVisible();
  }
  await expect(page.getByText('Casa de Lúcia')).toBeVisible();

  // The member's privacy settings remain his own, even while another person is selected.
  await page.goto('/produtos/saude-configurar-visualizacao');
  await page.getByRole('switch', { name: /Exibir seus dados/ }).click();
  await expect.poll(() => enviados(backend, 'visibilidade-usuario')).toHaveLength(1);
  const pedidos = backend.requests.filter(({ path }) => path.includes('visibilidade-usuario'));
  expect(new Set(pedidos.map(({ headers }) => headers['cpfselecionado']))).toEqual(
    new Set(['52998224725']),
  );
});

test('a new postcode is never sent with the old address, and is sent though nobody knows it', async ({
  page,
  backend,
}) => {
  const sent = () => enviados(backend, 'enderecos/v2');
  await page.goto('/orbel/enderecos');
  await tocar(page, /^Residencial/, 'Editar');
  await expect(campo(page, 'Logradouro')).not.toHaveValue('');
  backend.script('GET', 'Configuracao/enderecos/v2/busca/22270000', { delay: 1500 });
  await campo(page, 'CEP').fill('22270000');
  await tocar(page, 'Enviar solicitação');
  await expect(campo(page, 'Número')).toBeFocused();
  await expect(campo(page, 'Bairro')).toHaveValue('Botafogo');
  expect(sent()).toEqual([]);

  // The failure is shown on the page, not in a window that would cover the fields.
  backend.script('GET', 'Configuracao/enderecos/v2/busca/22270001', { status: 500 });
  await campo(page, 'CEP').fill('22270001');
  await expect(page.getByText('Não foi possível buscar o endereço')).toBeVisible();
  await campo(page, 'CEP').fill('99999999');
  await expect(page.getByText('CEP não encontrado')).toBeVisible();
  await campo(page, 'Logradouro').fill('Rua Nova');
  await campo(page, 'Número').fill('45');
  await campo(page, 'Bairro').fill('Centro');
  await campo(page, 'Cidade').fill('Brumadinho');
  await page.getByRole('button', { name: /^Estado/ }).click();
  await page.getByText('MG', { exact: true }).click();
  await tocar(page, 'Enviar solicitação');
  await expect.poll(sent).toMatchObject([{ logradouro: 'Rua Nova', estado: 'MG' }]);
});

test('a changed address is taken for accepted, whatever comes back', async ({ page, backend }) => {
  for (const data of [null, { cep: '22270-000', logradouro: 'Rua Nova' }]) {
    backend.script('PUT', caminhos.enderecoCobranca, { body: { data } });
    await page.goto('/orbel/dados-cadastrais-endereco');
    await expect(campo(page, 'Logradouro')).not.toHaveValue('');
    await tocar(page, 'Solicitar alteração', 'Solicitar');
    await expect(page.getByText('Recebemos a alteração')).toBeVisible();
    await expect(page).toHaveURL('/orbel/configuracao');
  }
});

test('protocols that could not be loaded are not taken for none', async ({ page, backend }) => {
  backend.script('GET', 'Produto/vestra/protocolos', { status: 500, times: 1 });
  await page.goto('/orbel/protocolos-selecao-produto');
  await tocar(page, 'Tentar novamente');
  await expect(page.getByText('Em análise')).toBeVisible();
  await tocar(page, 'Buscar');
  await page.getByPlaceholder('Número do protocolo').fill('x');
  await tocar(page, 'Buscar novamente');
  await expect(page.getByText('Em análise')).toBeVisible();
  // The last two protocols are on a page of the list that had not been loaded yet.
  await page.getByPlaceholder('Número do protocolo').fill('0053');
  await expect(page.getByText('12 protocolos encontrados')).toBeVisible();
});

test('one protocol without a number hides no other', async ({ page, backend }) => {
  const data = [
    { numeroProtocolo: null, tipoAtendimento: 'Reembolso', exibirDetalhes: true },
    { numeroProtocolo: '777', tipoAtendimento: 'Carteira', exibirDetalhes: true },
  ];
  backend.script('GET', 'Produto/vestra/protocolos', { body: { data } });
  backend.script('GET', 'Produto/protocolo/consultaPorProtocolo/777', { body: { data: null } });
  await page.goto('/orbel/protocolos-selecao-produto');
  await expect(page.getByRole('button', { name: 'Número ainda não disponível' })).toBeDisabled();
  await tocar(page, /777/);
  await expect(page.getByText('Protocolo não encontrado')).toBeInViewport();
  await expect(page.getByRole('button', { name: 'Gerar PDF' })).toBeHidden();
  await tocar(page, 'Voltar aos protocolos');
  await expect(page.getByText('Número ainda não disponível')).toBeVisible();
});

test('what the family sees is saved at once, and taken back when that fails', async ({
  page,
  backend,
}) => {
  const own = page.getByRole('switch', { name: /Exibir seus dados/ });
  const hidden = page.getByRole('radio', { name: 'Não exibir beneficiários' });
  const minor = page.locator('acesso-de-menores').getByRole('switch').first();
  await page.goto('/produtos/saude-configurar-visualizacao');
  // The second choice is made while the first is being saved.
  const holder = page.getByRole('radio', { name: 'Não exibir dependentes' });
  await atrasar(page, /visibilidade-familia/, 700);
  await holder.click();
  await hidden.click();
  await minor.click();
  await expect(minor).toBeChecked();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await expect(minor).not.toBeChecked();
  expect(enviados(backend, 'bloquear-acesso-menor')).toMatchObject([{ bloquearAcesso: true }]);

  await expect.poll(() => enviados(backend, 'visibilidade-familia')).toHaveLength(2);
  await page.reload();
  await expect(hidden).toBeChecked();
  await expect(holder).toBeChecked();
  backend.script('POST', 'Configuracao/configuracao-visibilidade-usuario', { status: 500 });
  await own.click();
  await tocar(page, 'Fechar');
  await expect(own).toBeChecked();
  // Before it saves, the app reads the present settings from the back end. Here, that fails.
  const family = 'Configuracao/configuracao-visibilidade-familia/:plan';
  backend.script('GET', family, { status: 500, times: 1 });
  await page.getByRole('radio', { name: 'Exibir todos os dependentes' }).click();
  await tocar(page, 'Fechar');
  await expect(holder).toBeChecked();
  // A refusal without a reason is told too.
  backend.script('POST', 'Configuracao/configuracao-visibilidade-familia', {
    body: { data: null, hasNotifications: true },
  });
  await page.getByRole('radio', { name: 'Exibir todos os dependentes' }).click();
  await expect(page.getByText('Não foi possível salvar agora')).toBeVisible();
  await expect(holder).toBeChecked();
});
