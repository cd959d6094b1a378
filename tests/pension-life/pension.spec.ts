import { expect, test } from '../app.ts';
import { anexar, botao, enviados, escolher, preencher, segurar, texto, tocar } from '../steps.ts';

test('shows money after a face check only, and takes a withdrawal to its history', async ({
  page,
  entrar,
  backend,
}) => {
  const tap = (name: string | RegExp) => page.getByRole('button', { name }).click();
  await entrar();
  const check = page.waitForRequest(/check-hash/);
  await page.goto('/produtos/previdencia');
  await tap('Mostrar saldo');
  await expect(page.getByText('Para visualizar o saldo é necessária')).toBeVisible();
  await expect(page.getByText('84.390,75')).toHaveCount(0);

  const { authorization } = (await check).headers();
  await page.request.post('/api/biometriaFacial/v2/cadastro', {
    headers: { authorization },
    data: { imagens: [...'abcdef'] },
  });
  await page.reload();
  await expect(page.getByText('84.390,75').first()).toBeVisible();
  await tap('Proposta 80450117');
  await page.getByText('Dados da proposta').click();
  await expect(page.getByText('Simular e Resgatar')).toBeVisible();
  await tap('Simular e Resgatar');
  await page.getByRole('radio', { name: /Regime progressivo/ }).check();
  await tap('Continuar');
  await expect(page.getByText('Recomendado')).toBeVisible();
  await tap('Continuar');
  await preencher(page, { 'Valor a resgatar de RF100': '60.980,36' });
  await tap(/^Simular$/);
  await expect(page.getByText('O valor é maior que o saldo disponível')).toBeVisible();
  await preencher(page, { 'Valor a resgatar de RF100': '1.000,00' });
  await tap(/^Simular$/);
  await expect(page.getByText('830,00')).toBeVisible();
  await tap('Ir para o resgate');

  await tap('Continuar');
  for (const question of [/doença grave/, /residência fiscal/]) {
    await page.getByRole('radiogroup', { name: question }).getByLabel('Não').check();
    await tap('Continuar');
  }
  await expect(page.getByText('Outra conta')).toBeVisible();
  await tap('Continuar');
  await expect(botao(page, 'RG ou CNH, frente e verso')).toBeVisible();
  await anexar(page);
  await tap('Continuar');
  backend.script('POST', 'Produto/dezeviz/previdencia/novo-simulador-resgate', {
    status: 500,
    times: 1,
  });
  await tap(/^Solicitar$/);
  await expect(page.getByText('[OA.P.7.2001]')).toBeVisible();
  await tap(/^Solicitar$/);
  await expect(page.getByText('Resgate solicitado')).toBeVisible();

  // Going back must lead neither to the simulator nor to the request. Wait until both have closed: until then,
  // a step back has no effect.
  await page.waitForTimeout(500);
  for (const title of ['Dados da proposta', 'Previdência']) {
    await page.goBack();
    await expect(page.getByRole('heading', { level: 1, name: title })).toBeVisible();
  }
  await page.goto('/produtos/previdencia-detalhes/80450117');
  await tap('Histórico de resgates');
  await expect(page.getByText('Em análise', { exact: true })).toBeVisible();
  expect(enviados(backend, 'novo-simulador-resgate')[1]).toMatchObject({
    manterRisco: null,
    regimeTributacao: 'PROGRESSIVO',
    reservas: [{ identificadorReserva: 'RF100', valorResgate: 1000 }],
    participante: { paisResidenciaFiscal: 'BRA', nif: '0'.repeat(25) },
    contaPagamento: { conta: '40517', verificada: true, titularidade: 'PARTICIPANTE' },
  });
});

test("a statement's address leads to its proposal, which says that faces can't be checked now", async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  for (const path of ['check-hash', 'status'])
    backend.script('GET', `biometriaFacial/${path}`, { status: 500 });
  await page.goto('/produtos/previdencia-extrato/80450117');
  await tocar(page, 'Extrato');
  await expect(page.getByText('Não foi possível iniciar a biometria facial')).toBeInViewport();
});

test('sends the statement of another period while the first one is on its way', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  backend.script('GET', 'biometriaFacial/check-hash', { body: { data: { response: true } } });
  const soltar = await segurar(page, '**/previdencia/extrato');
  await page.goto('/produtos/previdencia-extrato/80450117');
  await tocar(page, 'Enviar por e-mail');
  await page.getByText('1 ano').click();
  await tocar(page, 'Enviar por e-mail');
  soltar();
  await expect.poll(() => enviados(backend, 'previdencia/extrato')).toHaveLength(2);
});

test('takes a contribution from a hundred reais on, however they are spread', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  await page.goto('/produtos/previdencia-aporte-multifundos/80450117');
  await preencher(page, { 'Vestra RF 100 FI em RF': '99,99' });
  await page.getByLabel('Boleto').check();
  await preencher(page, {
    'Data de Pagamento': new Date(Date.now() + 5 * 86_400_000).toLocaleDateString('pt-BR'),
  });
  await page.getByRole('button', { name: 'Confirmar pagamento' }).click();
  await expect(page.getByText('pelo menos')).toBeVisible();
  await preencher(page, { 'Vestra Multiestratégia FI MM': '0,01' });
  await page.getByRole('button', { name: 'Confirmar pagamento' }).click();
  await expect(page.getByText('Boleto gerado')).toBeVisible();
  expect(enviados(backend, 'previdencia/aporte')).toMatchObject([
    {
      valor: 100,
      fundos: [
        { nome: 'RF100', valorAporte: 99.99 },
        { nome: 'MULT', valorAporte: 0.01 },
      ],
    },
  ]);
});

test('offers no contribution again that was taken without a protocol', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar();
  backend.script('POST', 'Produto/dezeviz/previdencia/aporte', {
    body: { data: null, mensagem: 'Responderemos em dois dias.' },
  });
  await page.goto('/produtos/previdencia');
  await botao(page, /^Proposta 80450117/).click();
  await page.getByText('Dados da proposta').click();
  await tocar(page, /aporte/);
  await preencher(page, { 'Vestra RF 100 FI em RF': '500,00' });
  await page.getByLabel('Boleto').check();
  await preencher(page, {
    'Data de Pagamento': new Date(Date.now() + 5 * 86_400_000).toLocaleDateString('pt-BR'),
  });
  await tocar(page, 'Confirmar pagamento');
  await expect(page.getByText('Recebemos o seu pedido de aporte de R$ 500,00')).toBeVisible();
  await expect(page.getByText('Responderemos em dois dias.')).toBeVisible();
  await tocar(page, 'Fechar');
  await expect(page.getByRole('heading', { level: 1, name: 'Dados da proposta' })).toBeVisible();
});

test('says into whose pension is paid, and from which account', async ({
  page,
  entrar,
  backend,
}) => {
  const { person } = await entrar();
  const proposta = ['LIA ROCHA', 'TOMÁS ROCHA'].map((nomeParticipante, i) => ({
    numero: ['80450117', '80990002'][i],
    nomeProduto: 'Vestra Previdência VGBL',
    nomeParticipante,
    saldoReserva: 'R$ *****',
    percentualReserva: 50,
  }));
  backend.script('GET', 'Produto/dezeviz/previdencia/propostas/cliente', {
    body: { data: { proposta } },
  });
  await page.goto('/produtos/previdencia');
  await expect(botao(page, 'Proposta 80990002 · Tomás Rocha')).toBeVisible();
  await botao(page, 'Proposta 80450117 · Lia Rocha').click();
  await page.getByText('Dados da proposta').click();
  await expect(texto(page, 'Proposta 80450117 · Lia Rocha')).toBeVisible();

  await page.goto('/produtos/previdencia-aporte/80450117');
  await expect(page.getByText(`Participante: ${person.nome}`)).toBeVisible();
  await preencher(page, { 'Vestra RF 100 FI em RF': '150,00' });
  await page.getByLabel('Débito em conta corrente').check();
  const dataPagamento = new Date(Date.now() + 15 * 86_400_000).toLocaleDateString('pt-BR');
  await preencher(page, {
    'Data de Pagamento': dataPagamento,
    Agência: '1234',
    Conta: '556677',
  });
  await page
    .getByRole('group', { name: 'Dígito da conta' })
    .getByRole('textbox', { name: 'Dígito' })
    .fill('8');
  await escolher(page, 'Banco', /Banco Nacional/);
  await tocar(page, 'Solicitar aporte');
  await expect(page.getByText('Aporte solicitado')).toBeVisible();
  expect(enviados(backend, 'previdencia/aporte')).toMatchObject([
    {
      banco: '001',
      agencia: '1234',
      conta: '556677',
      digitoConta: '8',
      valor: 150,
      valorTotal: 150,
      fundo: 'RF100',
      dataPagamento,
    },
  ]);
});
