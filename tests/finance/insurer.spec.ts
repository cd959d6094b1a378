import type { Page } from '@playwright/test';

import { expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import {
  botao,
  enviados,
  escolher,
  escolherOpcao,
  esperarPor,
  responder,
  segurar,
  tocar,
} from '../steps.ts';
import { openInApp } from '../walk/in-page.ts';

const FORMA_DE_PAGAMENTO = '/produtos/odonto-gestao-financeira/alterar-fatura';

async function preencherCartao(page: Page, numero: string): Promise<void> {
  await page.getByRole('radio', { name: /Cartão/ }).check();
  await page.getByLabel('Número do cartão').fill(numero);
  await page.getByLabel('Validade').fill(`12${new Date().getFullYear() + 2}`);
  await page.getByLabel('Código de segurança').fill('123');
  await page.getByLabel('CPF do titular').fill('52998224725');
  await page.getByLabel('Nome impresso no cartão').fill('Marina Souza');
}

test.beforeEach(({ entrar }) => entrar());

test('shows what is overdue for its own contract only', async ({ page }) => {
  await page.goto('/produtos/financeiro?idSegmento=5');
  await expect(page.getByText('Pagamento em atraso', { exact: true })).toBeVisible();
  await expect(page.getByText('Você possui pagamentos em atraso')).toBeVisible();

  await botao(page, 'Filtrar').click();
  await page.getByRole('checkbox', { name: 'Pago' }).uncheck();
  await expect(page.getByRole('article')).toHaveCount(2);
  await botao(page, /^Emitir 2ª via/)
    .last()
    .click();
  await expect(page.getByRole('heading', { name: 'Boleto emitido' })).toBeVisible();
  await botao(page, 'Fechar').click();

  await botao(page, /Trocar$/).click();
  await botao(page, /Vida Individual Mais/).click();
  await expect(page.getByText('Você possui pagamentos em atraso')).toBeHidden();
});

test('leads from the notice of the home to the contract that is overdue', async ({ page }) => {
  await page.goto('/orbel/home');
  await page.getByText('Pagamento em atraso').first().click();
  await expect(botao(page, /Marina Souza Vestra Odonto Completo/)).toBeVisible();
  await expect(page.getByRole('article').first()).toContainText('Em atraso');
});

test('begins with the plan that the member holds, unless another is overdue', async ({
  page,
  entrar,
  backend,
}) => {
  const { person, contracts } = await entrar('titular de um plano, dependente do marido');
  const [doMarido, proprio] = contracts.map(
    ({ cards }) => cards.find((card) => card.person.cpf === person.cpf)!.numero,
  );
  const aberto = async () => {
    const texto = await botao(page, /Trocar$/).textContent();
    return texto?.replace(/\D/g, '');
  };
  for (const pagina of ['financeiro', 'nova-home/1']) {
    await page.goto(`/produtos/${pagina}`);
    await expect.poll(aberto).toBe(proprio);
  }

  backend.script('POST', 'GestaoFinanceira/inadimplencia', {
    body: { data: { carteira: doMarido } },
  });
  await page.goto('/produtos/financeiro');
  await expect.poll(aberto).toBe(doMarido);
});

test('tells of an overdue contract that becomes known late, and leaves the one in view', async ({
  page,
}) => {
  await page.clock.install();
  const soltar = await segurar(page, '**/inadimplencia');
  await page.goto('/produtos/financeiro');
  await esperarPor(page, page.getByRole('article').first());
  soltar();
  await expect(page.getByText('Outro contrato tem pagamentos em atraso')).toBeVisible();
  await expect(botao(page, /^Saúde.*Trocar$/)).toBeVisible();
  await botao(page, 'Ver faturas').click();
  await expect(page.getByText('Você possui pagamentos em atraso')).toBeVisible();
  await expect(page.getByText('Outro contrato')).toBeHidden();
});

test('begins with the plan that the member holds, once the families have come late', async ({
  page,
  entrar,
}) => {
  await entrar('titular de um plano, dependente do marido');
  await page.clock.install();
  const soltar = await segurar(page, '**/saude/familias*');
  await page.goto('/produtos/financeiro');
  await esperarPor(page, page.getByText('Este contrato não tem faturas em seu nome'));
  const resposta = page.waitForResponse('**/saude/familias*');
  soltar();
  await (await resposta).finished();

  // The late answer is kept: no other one comes.
  await segurar(page, '**/saude/familias*');
  await page.goto('/produtos/financeiro');
  await expect(page.getByRole('article').first()).toBeVisible();
});

test('shows what is still owed for a dental plan that has ended', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar('primeiro plano cancelado');
  const parcela = { fatura: '1', vencimento: '2026-01-10', total: 89.9, status: 'PENDENTE' };
  backend.script('POST', 'GestaoFinanceira/pagamentos', {
    body: { data: { resultado: [parcela] } },
  });
  await page.goto('/produtos/odonto-gestao-financeira');
  await botao(page, /cancelado/i).click();
  await expect(page.getByRole('article').first()).toBeVisible();
});

test('says whose invoices come before the contracts are there again', async ({ page, backend }) => {
  const contrato = botao(page, /^Odonto.*Trocar$/);
  await page.goto('/produtos/financeiro?idSegmento=5');
  await expect(contrato).toBeVisible();
  backend.script('POST', 'Configuracao/dados-cadastrais/produtos', { delay: 60_000 });
  await page.reload();
  await expect(contrato).toBeVisible();
  await expect(page.getByRole('article')).toHaveCount(0);
});

test('says what a filter hides, shows it at a tap, and begins anew with another contract', async ({
  page,
}) => {
  await page.goto('/produtos/financeiro?idSegmento=5');
  const faturas = page.getByRole('article');
  await expect(faturas.first()).toBeVisible();
  const todas = await faturas.count();
  await botao(page, 'Filtrar').click();
  await page.getByRole('checkbox', { name: 'Em atraso' }).uncheck();
  await botao(page, 'Filtrar').click();
  await expect(page.getByText('Sem as faturas em atraso')).toBeVisible();
  await botao(page, 'Limpar filtros').click();
  await expect(faturas).toHaveCount(todas);

  await botao(page, 'Filtrar').click();
  await page.getByRole('checkbox', { name: 'Em atraso' }).uncheck();
  await botao(page, /Trocar$/).click();
  await botao(page, /Vida Individual Mais/).click();
  await expect(page.getByText('Sem as faturas em atraso')).toBeHidden();
});

test('keeps the bills in view while they are loaded again', async ({ page }) => {
  await page.goto('/produtos/financeiro?idSegmento=5');
  await botao(page, 'Alterar forma de pagamento').click();
  await expect(page.getByRole('radio', { name: /Cartão/ })).toBeVisible();
  const soltar = await segurar(page, /GestaoFinanceira\/pagamentos/);
  // The app sends this request once the contracts have loaded.
  const contratos = page.waitForResponse(/inadimplencia/);
  await tocar(page, 'Voltar');
  await contratos;
  await expect(page.getByRole('article').first()).toBeVisible();
  soltar();
});

test('issues overdue bills once, and tells whoever leaves meanwhile', async ({ page, backend }) => {
  const soltar = await segurar(page, /odonto\/boleto/);
  await page.goto('/produtos/financeiro?idSegmento=5');
  await botao(page, 'Baixar boletos de pagamento').dblclick();
  await tocar(page, 'Voltar');
  await responder(page, 'Sair');
  await expect(page).toHaveURL('/orbel/home');
  soltar();
  await expect(page.getByText('o seu envio chegou')).toBeVisible();
  expect(enviados(backend, 'odonto/boleto')).toHaveLength(1);
});

test.describe('on a phone', () => {
  test.use({ phone: 'android' });

  test('opens the overdue bills that can be had, and says which are missing', async ({
    page,
    backend,
  }) => {
    const listBoleto = [
      { boletoUrl: `${backend.url}/arquivos/nenhum.pdf`, dataVencimento: '2026-10-10' },
      { boletoUrl: `${backend.url}/boleto.pdf`, dataVencimento: '2026-11-10' },
      { boletoUrl: 'https://banco.exemplo/boleto', dataVencimento: '2026-12-10' },
    ];
    backend.script('POST', 'GestaoFinanceira/odonto/boleto', { body: { data: { listBoleto } } });
    await page.route('**/boleto.pdf', (rota) => rota.fulfill({ body: '%PDF-1.4' }));
    // This bill is not a PDF, but a web page of the bank.
    const headers = { 'access-control-allow-origin': '*' };
    await page.route('https://banco.exemplo/boleto', (rota) =>
      rota.fulfill({ headers, contentType: 'text/html', body: '<!doctype html>Seu boleto' }),
    );
    await page.goto('/produtos/financeiro?idSegmento=5');
    await botao(page, 'Baixar boletos de pagamento').click();
    // The app lets the member choose one bill at a time: all at once, they would open on top of each other.
    await escolherOpcao(page, 'Vencimento 10/11/2026');
    const fechar = page.locator('#phone-view').getByRole('button', { name: 'Fechar' });
    await fechar.click();
    await escolherOpcao(page, 'Vencimento 10/12/2026');
    await expect(page.frameLocator('#phone-view iframe').getByText('Seu boleto')).toBeVisible();
    await fechar.click();
    await escolherOpcao(page, 'Vencimento 10/10/2026');
    await expect(page.getByText('Faltam os que vencem em 10/10/2026.')).toBeVisible();
    expect(await page.evaluate(() => JSON.stringify(phone.calls))).toMatch(
      /openDocument[^}]*odonto%202026-11-10\.pdf/,
    );
  });
});

for (const [linha, segmento] of [
  ['dental', 5],
  ['life', 10],
] as const) {
  test(`changes a ${linha} contract to a card, but not to one that is declined`, async ({
    page,
  }) => {
    await page.goto(`/produtos/financeiro?idSegmento=${segmento}`);
    await botao(page, 'Alterar forma de pagamento').click();
    await preencherCartao(page, '4000000000000002');
    await botao(page, 'Confirmar alteração').click();
    await expect(page.getByText('O cartão foi recusado')).toBeVisible();

    await page.getByLabel('Número do cartão').fill('4111111111111111');
    await botao(page, 'Confirmar alteração').click();
    await expect(page.getByRole('heading', { name: /alterou .* cartão de crédito/ })).toBeVisible();
    await botao(page, 'Ok').click();
    await expect(page.getByRole('article').first()).toContainText('Cartão de crédito');

    // If the member opens the form again by going back or forward, it can't be sent again.
    await page.evaluate(openInApp, { address: FORMA_DE_PAGAMENTO, records: {} });
    await expect(botao(page, 'Ir para o Financeiro')).toBeVisible();
    await expect(botao(page, 'Confirmar alteração')).toHaveCount(0);
  });
}

test('sends a direct debit once, without the card typed before, and stays until it is answered', async ({
  page,
  backend,
}) => {
  const caminho = 'Produto/dezeviz/odonto/alterar-fatura/debito';
  // An accepted change may come without a protocol.
  backend.script('POST', caminho, { delay: 1000, body: { data: {}, mensagem: 'Alterada.' } });
  await page.goto('/produtos/financeiro?idSegmento=5');
  await botao(page, 'Alterar forma de pagamento').click();
  await preencherCartao(page, '4111111111111111');
  await page.getByRole('radio', { name: /Débito/ }).check();
  await escolher(page, 'Banco', /Banco Serra Azul/);
  await page.getByLabel('Agência', { exact: true }).fill('1234');
  await page.getByLabel('Conta', { exact: true }).pressSequentially('013-00098765-4');
  await page.getByLabel('Dígito da conta').fill('Ax');
  await page.getByLabel('CPF do titular').fill('52998224725');
  await page.getByLabel('Nome do titular').fill('Marina Souza');
  await botao(page, 'Confirmar alteração').dblclick();
  await page.goBack();

  await expect(page.getByText('autorizar a cobrança recorrente.')).toBeVisible();
  const pedidos = enviados(backend, caminho);
  expect(pedidos).toHaveLength(1);
  expect(pedidos).toMatchObject([
    { contaBancaria: { nomeBanco: 'Banco Serra Azul', conta: '01300098765', digitoConta: 'X' } },
  ]);
  expect(JSON.stringify(pedidos[0])).not.toContain('4111');
});

test("offers a health invoice's second copy", async ({ page, context }) => {
  await context.grantPermissions(['clipboard-write']);
  await page.goto('/produtos/saude-gestao-financeira');
  await botao(page, /^Copiar código/).click();
  await responder(page, 'Copiar');
  await expect(page.getByText('Código de barras copiado')).toBeVisible();
  await botao(page, /^2ª via de fatura/).click();
  await expect(botao(page, 'Baixar fatura em PDF')).toBeVisible();
  // The notice must close soon: it covers the last button of the sheet.
  await expect(page.getByText('Código de barras copiado')).toBeHidden({ timeout: 2000 });
});

test('shows the bills of a health plan whose holder has died to the widow who keeps it', async ({
  page,
  entrar,
}) => {
  await entrar('viúva com um neto');
  await page.goto('/produtos/saude-gestao-financeira');
  await expect(page.getByText('Lourdes Pacheco Vidal')).toBeVisible();
  await expect(page.getByRole('article').first()).toContainText('1.837,05');
});

test('searches the payments of a chosen line and contract, once for each search', async ({
  page,
  backend,
}) => {
  await page.goto('/produtos/historico-pagamentos/null');
  await botao(page, 'Buscar resultados').click();
  await expect(page.getByText('Campo obrigatório')).toHaveCount(2);
  await escolher(page, 'Ramo', 'Previdência');
  await escolher(page, 'Situação', 'Pendente');
  backend.script('POST', 'GestaoFinanceira/pagamentos', { delay: 1500 });
  await botao(page, 'Buscar resultados').click();
  // The pause is too long for a double tap: an impatient member taps again.
  await page.waitForTimeout(700);
  await botao(page, 'Buscar resultados').click();
  await expect(page.getByRole('article')).toContainText(['450,00']);
  expect(enviados(backend, 'GestaoFinanceira/pagamentos')).toHaveLength(1);
});

test('mails both documents of a year, and says when a year has none', async ({ page }) => {
  await page.goto('/produtos/relatorios/saude');
  await botao(page, /^Informe de rendimentos/).click();
  await expect(page.getByText('Nacional Apartamento')).toBeVisible();
  await botao(page, 'Gerar relatório').click();
  await expect(botao(page, /\.pdf/)).toHaveCount(2);
  await botao(page, 'Enviar por e-mail').click();
  await botao(page, 'Concluir').click();

  await page.goto('/produtos/relatorio-informe-quitacao/vida');
  await escolher(page, 'Apólice', /Vida Individual Mais/);
  await escolher(page, 'Ano', '2012');
  await botao(page, 'Gerar relatório').click();
  await expect(page.getByText('Não encontramos pagamentos')).toBeVisible();
  await expect(botao(page, 'Enviar por e-mail')).toBeHidden();
});

test('makes the statement of an only contract at the first tap, however early', async ({
  page,
}) => {
  const soltar = await segurar(page, /filtro/i);
  await page.goto('/produtos/relatorio-informe-valores/odonto');
  await botao(page, 'Gerar relatório').click();
  soltar();
  await expect(page.getByText('Seu documento está pronto')).toBeVisible();
});

test('gives the statements of the chosen contract, also when it has ended', async ({
  page,
  entrar,
}) => {
  const { contracts } = await entrar('trocou de empresa');
  const [{ numero }] = contracts[0].cards;
  await page.goto('/produtos/relatorios/saude');
  await botao(page, /^Informe de rendimentos/).click();
  await botao(page, /cancelado/i).click();
  await expect(page.getByText('Nacional Apartamento')).toBeVisible();
  await botao(page, 'Gerar relatório').click();
  await expect(page).toHaveURL(new RegExp(`carteirinha=${numero}`));
});

test('reads the days of a usage report day first', async ({ page }) => {
  await page.goto('/produtos/relatorio-utilizacao-coparticipacao/saude');
  await page.getByRole('textbox', { name: 'Data inicial' }).fill('05/03/2024');
  await page.getByRole('textbox', { name: 'Data final' }).fill('04/03/2024');
  await botao(page, 'Gerar relatório').click();
  await expect(page.getByText('A data inicial deve ser menor que a final.')).toBeVisible();
  await botao(page, 'Fechar').click();
  await page.getByRole('textbox', { name: 'Data final' }).fill('02/04/2024');
  await botao(page, 'Gerar relatório').click();
  await expect(page.getByRole('heading', { name: 'Feito!' })).toBeVisible();
});

test('mails another report while the first is still on its way', async ({ page, backend }) => {
  const caminho = 'Relatorio/utilizacao/email';
  backend.script('GET', caminho, { delay: 3000, times: 1 });
  await page.goto('/produtos/relatorio-utilizacao-coparticipacao/saude');
  await page.getByRole('textbox', { name: 'Data inicial' }).fill('05/03/2024');
  await page.getByRole('textbox', { name: 'Data final' }).fill('02/04/2024');
  for (const quantos of [1, 2]) {
    await botao(page, 'Gerar relatório').click();
    await botao(page, 'Enviar por e-mail').dblclick();
    await expect
      .poll(() => backend.requests.filter(({ path }) => path === caminho).length)
      .toBe(quantos);
  }
  await expect(
    page.getByRole('heading', { name: 'Enviado com sucesso!' }).first(),
  ).toBeInViewport();
});

test('drops the late report of other days, and asks for the new one at once', async ({
  page,
  backend,
}) => {
  const caminho = 'Relatorio/utilizacao/saude';
  backend.script('GET', caminho, { delay: 3000, times: 1 });
  await page.goto('/produtos/relatorio-utilizacao-coparticipacao/saude');
  await page.getByRole('textbox', { name: 'Data inicial' }).fill('05/03/2024');
  for (const dia of ['02/04/2024', '30/04/2024']) {
    await page.getByRole('textbox', { name: 'Data final' }).fill(dia);
    await botao(page, 'Gerar relatório').click();
  }
  await expect(page.getByRole('heading', { name: 'Feito!' })).toBeVisible();
  const pedidos = backend.requests.filter(({ path }) => path === caminho);
  expect(pedidos.map(({ query }) => query['dataFinal'])).toEqual(['02/04/2024', '30/04/2024']);
});

test('prices exams only for who knows that it is a simulation', async ({ page }) => {
  await page.goto('/produtos/selecao-exames');
  await page.getByRole('checkbox', { name: 'Hemograma' }).check();
  await page.getByRole('checkbox', { name: 'Mamografia' }).check();
  await botao(page, 'Consultar Valores').click();
  const ciente = page.getByRole('checkbox', { name: 'Estou ciente' });
  await expect(ciente).toBeFocused();
  await ciente.check();
  await botao(page, 'Consultar Valores').click();
  await expect(page.getByRole('row', { name: /^Total/ }).getByRole('cell')).toContainText([
    '53,10',
    '6,40 (parcial)',
  ]);
});

test('simulates near an address, and finds a provider of the result in the guide', async ({
  page,
}) => {
  await page.goto('/produtos/coparticipacao/busca');
  await botao(page, 'Continuar').click();
  await expect(page.getByText('Campo obrigatório')).toBeInViewport();

  await page.locator('custom-input', { hasText: 'Local' }).click();
  await page.locator('gmsv2-input-busca input').fill('avenida paulista');
  await botao(page, /Avenida Paulista/)
    .first()
    .click();
  await expect(page).toHaveURL(/coparticipacao\/busca/);
  await expect(botao(page, 'Continuar')).toHaveAttribute('aria-busy', 'false');
  await botao(page, 'Continuar').click();
  await expect(page.getByRole('heading', { name: 'Quais procedimentos' })).toBeFocused();
  await page.getByRole('checkbox', { name: /Hemograma/ }).click();
  await page.getByRole('checkbox', { name: /Ultrassonografia/ }).click();
  await botao(page, 'Simular valores').click();
  const prestadores = page.getByRole('article');
  await expect(prestadores).toHaveCount(5);
  await expect(prestadores.last()).toContainText('Atende 1 de 2');

  await page.getByRole('searchbox', { name: 'Buscar prestador' }).fill('aurora');
  await expect(prestadores).toHaveCount(1);
  await botao(page, 'Filtrar').last().click();
  await page.getByRole('checkbox', { name: /Aurora/ }).uncheck();
  await botao(page, 'Ver resultados').click();
  await expect(prestadores).toHaveCount(0);
  await page.getByRole('searchbox', { name: 'Buscar prestador' }).fill('');
  await expect(prestadores).toHaveCount(4);
  await botao(page, 'Limpar filtros').click();
  await expect(prestadores).toHaveCount(5);

  await botao(page, 'Ver LABORATÓRIO AURORA no guia').click();
  await expect(page.locator('app-resultado')).toContainText('Alameda Jaú');
  await page.locator('app-resultado').getByRole('button', { name: 'Voltar' }).click();
  await expect(page).toHaveURL(/coparticipacao\/resultado/);

  await botao(page, 'Filtrar').last().click();
  await page.getByRole('checkbox', { name: 'Sem limite de distância' }).uncheck();
  await page.getByRole('slider').fill('3');
  await page.getByRole('radio', { name: 'Maior valor' }).check();
  await botao(page, 'Ver resultados').click();
  await expect(prestadores.first()).toContainText('Santa Amália');
  await botao(page, 'Ver resultado em tabela').click();
  await expect(page.getByRole('columnheader')).toHaveCount(5);
});

test.describe('in the dental app', () => {
  test.use({ tenant: 'odonto' });

  test('explains the invoices at the first visit only', async ({ page }) => {
    await page.goto('/produtos/odonto-gestao-financeira');
    await botao(page, /Titular: Camila/).click();
    await botao(page, 'Próximo').click();
    await expect(page.getByRole('heading', { name: 'Tipos de fatura' })).toBeVisible();

    // The card that was chosen stays, too.
    await page.reload();
    await expect(page.getByRole('article')).toHaveCount(1);
    await expect(page.locator('app-dica')).toHaveCount(0);
  });

  test('lists the contract that the member only pays for', async ({ page }) => {
    await page.goto('/produtos/financeiro');
    await botao(page, /Trocar$/).click();
    await botao(page, /Neide Campos Ferreira Responsável financeiro/).click();
    await expect(page.getByRole('article').first()).toContainText('44,95');
  });

  test('shows the bills of the contract that was named, whoever it insures', async ({ page }) => {
    await page.goto('/produtos/odonto-gestao-financeira?contrato=03120007730470000');
    await expect(botao(page, /Neide Campos Ferreira Odonto Essencial/)).toBeVisible();
    await expect(page.getByRole('article').first()).toContainText('44,95');
    await botao(page, /Alterar Fatura/).click();
    await expect(page.getByText('Neide Campos Ferreira').last()).toBeVisible();
  });

  test('tells two contracts that somebody pays for by the people in them', async ({
    page,
    entrar,
  }) => {
    await entrar('paga os planos da mãe e dos filhos');
    await page.goto('/produtos/financeiro');
    await botao(page, /Trocar$/).click();
    const contratos = page.locator('ion-modal').getByRole('button', { name: /^Odonto/ });
    await expect(contratos).toHaveText([/Zélia Duarte/, /Luíza.*Caio Duarte Ramalho/]);
  });

  test('says of whoever only pays for others that it could not be loaded, not that there is none', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar('paga os planos da mãe e dos filhos');
    const pagos = 'Produto/dezeviz/odonto/responsavel-financeiro';
    backend.script('GET', pagos, { status: 503 });
    await page.goto('/orbel/product');
    await expect(botao(page, 'Odonto')).toBeVisible();
    for (const pagina of [
      'produtos/odonto',
      'produtos/odonto-gestao-financeira',
      'produtos/historico-pagamentos/odonto',
      'produtos/nova-home/2',
    ]) {
      backend.script('GET', pagos, { status: 503 });
      await page.goto(`/${pagina}`);
      const tentar = botao(page, 'Tentar novamente');
      await expect(tentar, pagina).toBeVisible();
      backend.script('GET', pagos, {});
      await tentar.click();
      await expect(tentar, pagina).toBeHidden();
    }
  });

  /** Pages with plans that the member pays for others, and the button that lists them. */
  const comOutros = [
    ['financeiro', /Trocar$/],
    ['historico-pagamentos/odonto', /^Contrato/],
    ['nova-home/2', /Trocar$/],
  ] as const;

  test('says that plans paid for others may be missing, and brings them at another try', async ({
    page,
    backend,
  }) => {
    const pagos = 'Produto/dezeviz/odonto/responsavel-financeiro';
    const tentar = botao(page, 'Tentar novamente');
    const neide = page.getByRole('button', { name: /Neide Campos Ferreira|047000 0/ });

    backend.script('GET', pagos, { status: 500 });
    await page.goto('/produtos/odonto-gestao-financeira');
    await expect(tentar).toBeVisible();
    await expect(neide).toHaveCount(0);
    backend.script('GET', pagos, {});
    await tentar.click();
    await expect(neide).toBeVisible();
    await expect(tentar).toBeHidden();

    for (const [pagina, contratos] of comOutros) {
      backend.script('GET', pagos, { status: 500 });
      await page.goto(`/produtos/${pagina}`);
      await expect(tentar, pagina).toBeVisible();
      backend.script('GET', pagos, {});
      await tentar.click();
      await expect(tentar, pagina).toBeHidden();
      await botao(page, contratos).click();
      await expect(neide, pagina).toBeVisible();
    }
  });

  for (const [pagina, contratos] of comOutros) {
    test(`brings plans paid for others when they come late, at ${pagina}`, async ({ page }) => {
      await page.clock.install();
      const soltar = await segurar(page, '**/responsavel-financeiro*');
      await page.goto(`/produtos/${pagina}`);
      const aviso = page.getByText('todos os planos que você paga');
      await esperarPor(page, aviso);
      soltar();
      await expect(aviso).toBeHidden();
      await botao(page, contratos).click();
      await expect(botao(page, /Neide Campos Ferreira|047000 0/)).toBeVisible();
    });
  }

  test('keeps the bills on the screen when the plan turns out late to be held by somebody else', async ({
    page,
    entrar,
  }) => {
    await entrar('paga o plano do filho');
    await page.clock.install();
    const soltar = await segurar(page, '**/responsavel-financeiro*');
    await page.goto('/produtos/financeiro');
    const fatura = page.getByRole('article').first();
    await esperarPor(page, fatura);
    await segurar(page, '**/pagamentos/contrato');
    const pedidas = page.waitForRequest('**/pagamentos/contrato');
    soltar();
    await pedidas;
    await expect(fatura).toBeVisible();
  });

  test('asks for the bills again if their plan’s holder becomes known while they load', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar('paga o plano do filho');
    await page.clock.install();
    const soltarPagos = await segurar(page, '**/responsavel-financeiro*');
    const soltarFaturas = await segurar(page, '**/pagamentos/contrato');
    await page.goto('/produtos/financeiro');
    const aviso = page.getByText('todos os planos que você paga');
    await esperarPor(page, aviso);
    soltarPagos();
    await expect(aviso).toBeHidden();
    soltarFaturas();
    await expect
      .poll(() => enviados(backend, 'pagamentos/contrato'))
      .toMatchObject([{ cpfTitular: '' }, { cpfTitular: expect.stringMatching(/^\d{11}$/) }]);
  });

  test('keeps a plan that has ended in view when an active one comes late', async ({ page }) => {
    await changeAnswer(
      page,
      'dados-cadastrais/produtos',
      ({ odonto, ...outros }: { odonto: object[] }) => ({
        ...outros,
        odonto: odonto.map((plano) => ({ ...plano, status: 'Cancelado' })),
      }),
    );
    await page.clock.install();
    const soltar = await segurar(page, '**/responsavel-financeiro*');
    await page.goto('/produtos/nova-home/2');
    const aviso = page.getByText('todos os planos que você paga');
    await esperarPor(page, aviso);
    soltar();
    await expect(aviso).toBeHidden();
    await expect(botao(page, /^Odonto Odonto Completo.*Trocar$/)).toBeVisible();
  });

  test('keeps the chosen plan of somebody else in view while it is slow to load again', async ({
    page,
  }) => {
    await page.clock.install();
    await page.goto('/produtos/nova-home/2');
    await tocar(page, /Trocar$/, /Neide/, 'Dúvidas frequentes');
    await expect(page).not.toHaveURL(/nova-home/);
    await page.clock.fastForward(61_000);
    await segurar(page, '**/responsavel-financeiro*');
    await page.goBack();
    await esperarPor(page, page.getByText('todos os planos que você paga'));
    await expect(botao(page, /Neide.*Trocar$/)).toBeVisible();
  });

  test('goes back to the chosen plan of somebody else when it comes late after a reload', async ({
    page,
  }) => {
    await page.clock.install();
    await page.goto('/produtos/financeiro');
    await tocar(page, /Trocar$/, /Neide/);
    await expect(botao(page, /Neide.*Trocar$/)).toBeVisible();
    const soltar = await segurar(page, '**/responsavel-financeiro*');
    await page.reload();
    await esperarPor(page, page.getByText('todos os planos que você paga'));
    soltar();
    await expect(botao(page, /Neide.*Trocar$/)).toBeVisible();
    await expect(page.getByRole('article').first()).toContainText('44,95');
  });

  test('keeps the contract whose payments were searched while others are asked for again', async ({
    page,
    backend,
  }) => {
    const pagos = 'Produto/dezeviz/odonto/responsavel-financeiro';
    backend.script('GET', pagos, { status: 500 });
    await page.goto('/produtos/historico-pagamentos/odonto');
    await escolher(page, 'Contrato', /002101 0$/);
    await botao(page, 'Buscar resultados').click();
    await expect(page.getByRole('article').first()).toBeVisible();
    backend.script('GET', pagos, {});
    await botao(page, 'Tentar novamente').click();
    await expect(botao(page, 'Tentar novamente')).toBeHidden();
    await expect(botao(page, /^Contrato.*002101 0$/)).toBeVisible();
    await expect(page.getByRole('article').first()).toBeVisible();
  });

  test('lets a change of payment be tried when nobody can tell whether it is possible', async ({
    page,
    backend,
  }) => {
    const permissao = 'Produto/dezeviz/odonto/alterar-fatura/permite-alterar/';
    backend.script('GET', permissao, { status: 500 });
    await page.goto('/produtos/financeiro');
    await botao(page, 'Alterar forma de pagamento').click();
    await expect(page).toHaveURL(FORMA_DE_PAGAMENTO);
    backend.script('GET', permissao, {});
    await botao(page, 'Tentar novamente').click();
    await expect(page.getByRole('radio', { name: 'Cartão de crédito' })).toBeVisible();
  });

  test('shows what a mother owes for the plan that her son holds, and that she is on', async ({
    page,
    entrar,
    backend,
  }) => {
    const { contracts } = await entrar('paga o plano do filho');
    await page.goto('/produtos/financeiro');
    await expect(page.getByText('Pagamento em atraso', { exact: true })).toBeVisible();
    await expect(page.getByRole('article').first()).toContainText('89,90');
    expect(enviados(backend, 'GestaoFinanceira/pagamentos/contrato')).toMatchObject([
      { contrato: contracts[0].numero, cpfTitular: contracts[0].cards[0].person.cpf },
    ]);
  });
});
