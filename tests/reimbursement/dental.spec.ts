/*
 * Drives the dental reimbursement pages in a browser: requests, previews, the history and the
 * choice of a plan. The log-in before each test uses the `odonto` tenant, except in the group for
 * holders of two plans, which switches to `dezeviz`. Tests that need another member call `entrar`
 * again with the name of a prepared one. Scripted families and patients must be in place before
 * the page that reads them is opened. The two tests that send a whole request share
 * `preencherPrestador` for the provider step.
 */
import type { Page } from '@playwright/test';

import { bornYearsAgo } from '../../backend/dates.ts';
import { expect, test } from '../app.ts';
import {
  anexar,
  botao,
  campo,
  enviados,
  escolher,
  janela,
  responder,
  texto,
  tocar,
} from '../steps.ts';
import { dia, digitarConta, proximo } from './steps.ts';

const RAIZ = '/produtos/odonto-reembolsos';

test.use({ tenant: 'odonto' });
// Whole requests, of several steps each.
test.slow();
test.beforeEach(({ entrar }) => entrar());

test('a request with the link of its invoice shows in the history, with its details', async ({
  page,
  backend,
}) => {
  await page.goto(RAIZ);
  await botao(page, /^Solicitar reembolso/).click();
  await escolher(page, 'Tipo de procedimento', 'Prótese');
  await campo(page, 'Data do procedimento').fill(dia(0));
  // One cent above the limit, together with today's date, breaks two rules at once, and both
  // messages must show. 6000 and yesterday, filled in below, are the last values that still pass.
  await campo(page, 'Valor da nota fiscal ou recibo').fill('6000,01');
  await proximo(page);
  await expect(texto(page, `Escolha até ${dia(-1)}`)).toBeInViewport();
  // `\s` also matches a no-break space, which currency formatting can put between "R$" and the
  // amount.
  await expect(texto(page, /O valor máximo .* R\$\s6\.000,00/)).toBeInViewport();
  await campo(page, 'Data do procedimento').fill(dia(-1));
  await campo(page, 'Valor da nota fiscal ou recibo').fill('6000');
  await proximo(page, 'Documentos necessários');

  // The switch changes the step from attaching a file to typing the invoice's link.
  await page.getByRole('switch').check();
  await campo(page, 'Nota fiscal').fill('Https://NFE.exemplo.digital?chave=1');
  await proximo(page, 'Dados do prestador');

  // Keeps the address loading for half a second, so that `preencherPrestador` taps "Próximo"
  // before it has arrived. It must be scripted before the CEP is typed.
  backend.script('GET', 'Produto/dezeviz/saude/enderecos/cep/01310100', { delay: 500 });
  await preencherPrestador(page);
  // Someone outside the list can be paid, but then the name has to be typed.
  await escolher(page, 'Favorecido', 'Outros');
  await campo(page, 'Nome do favorecido').fill('Vera Lopes');
  await escolher(page, 'Tipo de pagamento', /^Transferência/);
  await digitarConta(page);
  await proximo(page, 'Contatos');
  await expect(page.getByRole('textbox')).toHaveCount(3);
  await proximo(page, 'Revise as informações');
  await botao(page, 'Solicitar reembolso').click();
  await expect(texto(page, 'Reembolso solicitado')).toBeInViewport();
  // The link must go out just as it was typed, capital letters included, and the amount without
  // separators. A phone number that was left out is sent as empty text. The single entry also
  // means that one request, and no second one, was sent.
  expect(enviados(backend, 'reembolsos/solicitar')).toMatchObject([
    {
      valorProcedimento: '6000',
      ufConselhoPrestador: 'SP',
      nomeFavorecido: 'Vera Lopes',
      codigoTipoPagamento: 1,
      telefoneSegurado: '',
      notasFiscais: [{ url: 'Https://NFE.exemplo.digital?chave=1' }],
    },
  ]);

  await botao(page, 'Fechar').click();
  // The request just sent is expected at the top of the history.
  await page.locator('app-registros').getByRole('button').first().click();
  await expect(janela(page)).toContainText('Reembolso em análise');
  await expect(janela(page)).toContainText('Banco Serra Azul');
});

test("a preview needs the dentist's report", async ({ page }) => {
  await page.goto(`${RAIZ}/solicitar-previa-reembolso`);
  await escolher(page, 'Paciente', /^Theo/);
  await escolher(page, 'Tipo de procedimento', 'Clínica Geral');
  await campo(page, 'Valor total do procedimento').fill('300');
  // Everything but the report is filled in, so the one thing that can hold the form back here is
  // the missing file.
  await proximo(page);
  await expect(texto(page, 'Campo obrigatório')).toBeInViewport();
  await anexar(page, 'Relatório Odontológico');
  // A double tap must not send a request that the member has not reviewed.
  await botao(page, 'Próximo').dblclick();
  await expect(texto(page, 'Revise as informações')).toBeVisible();
  await botao(page, 'Solicitar prévia').click();
  await botao(page, 'Fechar').click();
  await expect(page.locator('app-registros').getByRole('button').first()).toContainText(
    'Theo Ferreira Lopes',
  );
});

test('a grown-up dependant asks for herself, however the list spells her name', async ({
  page,
  entrar,
  backend,
}) => {
  const { person, contracts } = await entrar('dependente de 16 anos');
  // The card number is found by CPF in the member's own contracts, so the scripted patient is the
  // person who is logged in, although the name is written in capitals. The birth date makes her
  // 20.
  const paciente = (nome: string, cpf: string) => ({
    numero: contracts[0].cards.find((card) => card.person.cpf === cpf)?.numero,
    nome,
    tipo: '',
    dataNascimento: bornYearsAgo(20),
  });
  backend.script('GET', 'Produto/dezeviz/odonto/reembolsos/pacientes', {
    body: { data: [paciente('IZABELA LOPES PRADO', person.cpf)] },
  });
  await page.goto(`${RAIZ}/solicitar-previa-reembolso`);
  // The name is looked for with just its first letter as a capital, not in the form that the list
  // gives.
  await escolher(page, 'Paciente', /^Izabela/);
  await escolher(page, 'Tipo de procedimento', 'Clínica Geral');
});

test('a holder asks for no refund in the name of a son who has grown up', async ({
  page,
  backend,
}) => {
  // Number "1" makes the holder, any other number a child. The ages become birth dates counted
  // back from today, so the test doesn't grow old.
  const pessoa = (numero: string, nome: string, anos: number) => ({
    numero,
    nome,
    tipo: numero === '1' ? 'Titular' : 'Filho',
    dataNascimento: bornYearsAgo(anos),
  });
  // The two sons stand on either side of the limit: 18 counts as grown up, 17 does not.
  const dependentes = [pessoa('2', 'Caio', 18), pessoa('3', 'Noé', 17)];
  backend.script('GET', 'Produto/dezeviz/odonto/familias', {
    body: { data: [{ titular: pessoa('1', 'Camila', 40), dependentes }] },
  });
  await page.goto(`${RAIZ}/solicitar-reembolso`);
  await tocar(page, /^Titular Camila/, /Caio/);
  // Choosing the grown-up son leads away from the form to a page that explains it.
  await expect(page).toHaveURL(/dependente-maior/);
  await page.goBack();
  await expect(botao(page, 'Próximo')).toBeDisabled();
  // The choice is opened by Caio's name, as he is still the one chosen after going back. That is
  // why "Próximo" was disabled, and choosing Noé must enable it again.
  await tocar(page, /Caio/, /Noé/);
  await expect(botao(page, 'Próximo')).toBeEnabled();
});

test('two plans of one name are told apart by who holds them', async ({ page, backend }) => {
  // The plan's name is the same in both families, so just the number and the holder differ. The
  // button has to add the holder's name to tell them apart.
  const familia = (numero: string, nome: string) => ({
    titular: { numero, nome, listaPlano: { plano: [{ nomeProduto: 'Pleno' }] } },
  });
  backend.script('GET', 'Produto/dezeviz/odonto/familias', {
    body: { data: [familia('1111111', 'Lia'), familia('2222222', 'Rui')] },
  });
  await page.goto(RAIZ);
  await expect(botao(page, /^Titular: Lia Pleno/)).toBeVisible();
  await expect(botao(page, /^Titular: Rui Pleno/)).toBeVisible();
});

test('of two plans, the one without reimbursement says so and offers no preview', async ({
  page,
  backend,
}) => {
  // The holder's name is the same in both, and what matters is the flag: "S" for the plan with
  // reimbursement, "N" for the one without.
  const familia = (numero: string, nomeProduto: string, flagReembolsoPlano: string) => ({
    titular: {
      numero,
      nome: 'Camila',
      listaPlano: { plano: [{ nomeProduto, flagReembolsoPlano }] },
    },
  });
  backend.script('GET', 'Produto/dezeviz/odonto/familias', {
    body: { data: [familia('1111111', 'Pleno', 'S'), familia('2222222', 'Básico', 'N')] },
  });
  await page.goto(RAIZ);
  await botao(page, /^Básico/).click();
  await expect(texto(page, 'Plano sem reembolso')).toBeVisible();
  await expect(botao(page, /^Histórico/)).toBeVisible();
  // Checked after the message and the history button are in view, as a page that is still loading
  // would have no preview button either.
  await expect(botao(page, /^Solicitar prévia/)).toHaveCount(0);
});

test.describe('for a holder of two plans', () => {
  test.use({ tenant: 'dezeviz' });

  test('one that has ended has its history, and no known plan is not taken for no history', async ({
    page,
    entrar,
    backend,
  }) => {
    // Logs in again, over the log-in made before each test, as a member whose first plan has been
    // cancelled.
    await entrar('primeiro plano cancelado');
    await page.goto(RAIZ);
    await botao(page, /cancelado/i).click();
    await botao(page, /^Histórico/).click();
    await expect(texto(page, 'Sem reembolsos disponíveis')).toBeVisible();

    // An empty list of families means that no plan is known, which is not the same as a plan
    // without requests. Both the start page and the history, opened directly, must say so and
    // offer a call.
    backend.script('GET', 'Produto/dezeviz/odonto/familias', { body: { data: [] } });
    for (const pagina of [RAIZ, `${RAIZ}/historico-reembolsos`]) {
      await page.goto(pagina);
      await expect(texto(page, 'Não encontramos seu plano')).toBeVisible();
      await expect(page.getByRole('link', { name: 'Ligar' })).toBeVisible();
    }
  });

  test('requests and previews are for the plan chosen on the home, and name it', async ({
    page,
    entrar,
    backend,
  }) => {
    const empresa = '03120007740358000';
    await entrar('dois planos de cada');
    // Opening the start page asks for the plan again, so this runs before the request and once
    // more before the preview. The choice may come in either of two containers, and `or` accepts
    // whichever is there. The button is found by part of the card number: `slice(10, 16)` gives
    // "035800".
    const abrirPlano = async () => {
      await page.goto(RAIZ);
      await janela(page)
        .or(page.locator('container-sheet'))
        .getByRole('button', { name: new RegExp(empresa.slice(10, 16)) })
        .click();
    };
    await abrirPlano();
    await botao(page, /^Solicitar reembolso/).click();
    await expect(page.locator('app-solicitar-reembolso-odonto')).toContainText('Odonto Empresa');
    await escolher(page, 'Tipo de procedimento', 'Prótese');
    await campo(page, 'Data do procedimento').fill(dia(-1));
    await campo(page, 'Valor da nota fiscal ou recibo').fill('600');
    await proximo(page, 'Documentos necessários');
    await page.getByRole('switch').check();
    await campo(page, 'Nota fiscal').fill('nfe.exemplo.digital');
    await proximo(page, 'Dados do prestador');
    await preencherPrestador(page);
    // Paula holds both plans, but must be paid through the chosen one.
    await escolher(page, 'Favorecido', /^Paula/);
    await escolher(page, 'Tipo de pagamento', /^Transferência/);
    await digitarConta(page);
    await proximo(page, 'Contatos');
    await proximo(page, 'Revise as informações');
    await botao(page, 'Solicitar reembolso').click();
    await expect(texto(page, 'Reembolso solicitado')).toBeInViewport();
    // Both codes have to be the full number of the chosen plan: the one the request is for and the
    // one that is paid.
    expect(enviados(backend, 'reembolsos/solicitar')).toMatchObject([
      { codigoSegurado: empresa, codigoFavorecido: empresa },
    ]);
    await abrirPlano();

    await botao(page, /^Solicitar prévia/).click();
    await escolher(page, 'Paciente', /^Paula/);
    await escolher(page, 'Tipo de procedimento', 'Clínica Geral');
    await campo(page, 'Valor total do procedimento').fill('300');
    await anexar(page, 'Relatório Odontológico');
    await proximo(page, 'Revise as informações');
    // `\s*` allows for label and value standing next to each other with or without space between
    // them.
    await expect(page.locator('app-resumo')).toContainText(/Plano\s*Odonto Empresa/);
    await botao(page, 'Solicitar prévia').click();
    await expect(texto(page, 'Prévia solicitada')).toBeInViewport();
    expect(enviados(backend, 'previa/solicitar')).toMatchObject([{ codigoSegurado: empresa }]);
  });
});

test.describe('on a phone', () => {
  test.use({ phone: 'android' });

  test('a camera that may not be used says so in view', async ({ page }) => {
    await page.goto(`${RAIZ}/solicitar-reembolso`);
    await escolher(page, 'Tipo de procedimento', 'Clínica Geral');
    await campo(page, 'Data do procedimento').fill(dia(-1));
    await campo(page, 'Valor da nota fiscal ou recibo').fill('300');
    await proximo(page, 'Documentos necessários');
    // Runs inside the page, where `phone` is a global. The refusal must be set before the camera
    // is asked for.
    await page.evaluate(() => phone.answer({ camera: 'refusal' }));
    await botao(page, 'Anexar nota fiscal ou recibo').click();
    await botao(page, 'Tirar uma foto').click();
    // `ratio: 1` asks for the whole message to be in view, while the default is content with any
    // part of it.
    await expect(texto(page, 'A câmera não abriu')).toBeInViewport({ ratio: 1 });
  });
});

/**
 * Fills in the provider step, which must already be open, and leaves it. A caller that delays the
 * CEP answer has to script that first.
 */
async function preencherPrestador(page: Page): Promise<void> {
  await campo(page, /^CPF\/CNPJ/).fill('39053344705');
  await campo(page, /^Nome do prestador/).fill('Helena Duarte Ramos');
  await escolher(page, 'UF do conselho', 'SP');
  await campo(page, 'Número do conselho').fill('87412');
  // The member taps "Próximo" while the address is still loading. Once it has arrived, the form goes on by
  // itself.
  await campo(page, 'CEP').fill('01310100');
  await proximo(page);
  // The question about saving is declined, so the caller can go straight on with who is to be
  // paid.
  await responder(page, 'Não salvar');
}
