/*
 * Drives the app in a browser through the pages of a member's insurance and dental products, and
 * judges them by the Portuguese text on the screen. All tests but the last log in with entrar,
 * some naming a member whose data fits the case. Failures and odd answers have to be in place
 * before the step that asks for them: backend.script sets the answer for a method and a path,
 * changeAnswer edits one, and segurar holds requests back until the function that it returns is
 * called. Two describe blocks repeat this for another tenant, the dental app and a cooperative.
 */
import { caminhos } from '#core/config/caminhos';
import { members } from '../../backend/members.ts';
import { entrarPelaTela, expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import { esperarPor, segurar, tocar } from '../steps.ts';

// Each name is a button on the page that the click before it opened, so the order of the list is
// the path through the app. A click waits for its button, which is why no other waiting is needed
// between the steps.
test('from the products to a policy and its documents', async ({ page, entrar, backend }) => {
  await entrar();
  await page.goto('/orbel/product');
  for (const name of [
    /^Patrimoniais/,
    /Residencial Completo/,
    /^Dados da apólice/,
    /Documentos Digitais/,
    /^Endosso - RCPSI/,
  ]) {
    await page.getByRole('button', { name }).click();
  }
  await expect(page.getByText('Documento Inexistente')).toBeVisible();
  // Other POST requests may come before this one, so the last is taken. toEqual also fails on a
  // field too many: the body has to be just the document's name and the CPF with its punctuation.
  expect(backend.requests.findLast(({ method }) => method === 'POST')?.body).toEqual({
    nomeDocumento: 'ENDOSSO_RCPSI',
    nrCpfCnpjSeg: '529.982.247-25',
  });
});

test("the health tab recovers, and leads to the plan's data", async ({ page, entrar, backend }) => {
  await entrar();
  // The failure is good for one request. The page therefore has to show its retry button first,
  // and the click on it gets the ordinary answer.
  backend.script('POST', 'Configuracao/dados-cadastrais/produtos', { status: 500, times: 1 });
  await page.goto('/orbel/home');
  await page.locator('main-header').getByText('Saúde').click();
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect(page.getByRole('button', { name: 'Abrir cartão Saúde de Davi' })).toBeVisible();
  await page.getByRole('button', { name: 'Opções do plano' }).click();
  await expect(page.getByText('Gerenciar permissões')).toBeVisible();
  await page.getByText('Dados do plano').click();
  await expect(page.getByText('Horizonte Engenharia Ltda.')).toBeVisible();
});

test('policies that are refused are not taken for none', async ({ page, entrar, backend }) => {
  await entrar();
  // No error status is set here: the refusal is told by the body alone, with null data and
  // hasNotifications. A page that looked just at the data would take it for an empty list and
  // offer no retry.
  backend.script('GET', 'Produto/dezeviz/ramos-elementares/apolices', {
    body: { data: null, hasNotifications: true, mensagem: 'Tente mais tarde' },
    times: 1,
  });
  await page.goto('/produtos/ramos-elementares');
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect(page.getByRole('button', { name: /Residencial Completo/ })).toBeVisible();
});

test('a health card that is blocked is marked among the products', async ({ page, entrar }) => {
  await entrar('dados desatualizados');
  await page.goto('/orbel/home');
  // The reminder about outdated data has to be put off first, since the steps below use the page
  // behind it.
  await page.getByRole('button', { name: 'Lembrar mais tarde' }).click();
  await page.locator('main-header').getByText('Saúde').click();
  await page.getByText('Lembre-se de manter atualizados').waitFor();
  await page.getByRole('tab', { name: 'Produtos' }).click();
  await expect(page.getByRole('button', { name: 'Seguro Saúde Atualizar' })).toBeVisible();
});

test('products that are known stay on the screen while they are loaded again after a failure', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  await page.goto('/orbel/home');
  // Lets the requests of the home come to rest before the failure is scripted. Otherwise one of
  // them could still meet the 500, and the products would not be known by the time the test needs
  // them.
  await page.waitForLoadState('networkidle');
  // Without a limit on times, this failure lasts for the rest of the test, so the products that
  // are seen from here on cannot come from a new answer to this request.
  backend.script('GET', caminhos.ramosUsuario, { status: 500 });
  await page.goto('/orbel/product');
  const produto = page.getByRole('button', { name: 'Seguro Saúde' });
  await produto.click();
  // The product page has to be covered or gone before the way back is tested, or the later check
  // could be met by the button that was there all along.
  await expect(produto).toBeHidden();
  await page.waitForLoadState('networkidle');

  const release = await segurar(page, '**/segmentos/produtos');
  // The wait begins before the step back, because the request may leave while goBack is still
  // running and would then be missed.
  const conferencia = page.waitForRequest('**/segmentos/produtos');
  await page.goBack();
  await conferencia;
  // The answer is still held at this point, and release comes only after the check. The short
  // limit of one second makes sure that the button is there without waiting for that answer.
  await expect(produto).toBeVisible({ timeout: 1000 });
  release();
});

// The first pattern stops just the request for plans that the member pays for, and the notice is
// due. The second, odonto followed by anything, stops that request as well as the other dental
// ones, and then the notice must stay away. The const assertion keeps each pair a string and a
// boolean; otherwise visivel could not be passed as the visible option.
for (const [falha, visivel] of [
  ['odonto/responsavel-financeiro', true],
  ['odonto', false],
] as const) {
  test(`products ${visivel ? '' : "don't "}say that a paid plan may be missing if ${falha} fails`, async ({
    page,
    entrar,
  }) => {
    await entrar('dependente de 16 anos');
    // Aborting makes the request fail as a broken connection does, without any status. The
    // asterisks at the end also cover a query string or a longer path.
    await page.route(`**/dezeviz/${falha}**`, (rota) => rota.abort());
    await page.goto('/orbel/product');
    // This has to come before the check of the notice: on a page that is still empty, a notice
    // that must not be there would pass at once.
    await expect(page.getByRole('button', { name: 'Seguro Saúde' })).toBeVisible();
    await expect(page.getByText('todos os planos que você paga')).toBeVisible({ visible: visivel });
  });
}

test('the documents of a life policy lead back to its line when the page is loaded anew', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/produtos/vida');
  for (const name of [/Vida Individual/, /^Dados da apólice/, /Documentos Digitais/]) {
    // More than one button may fit a pattern, and a click on several matches is an error in
    // Playwright, so the first is taken.
    await page.getByRole('button', { name }).first().click();
  }
  await expect(page.getByText('05 resultados')).toBeVisible();
  // A reload drops what the app holds in memory, such as the policy that was chosen on the way
  // here. The documents page cannot go on without it, so the member has to land on the list of the
  // line and not on an empty page.
  await page.reload();
  await expect(page).toHaveURL('/produtos/vida');
  await expect(page.getByText('Minhas apólices')).toBeVisible();
});

test('a dental plan without documents says so, and leads back to the plan', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/produtos/odonto-detalhes/03120007720154000');
  await tocar(page, 'Documentos Digitais');
  await expect(page.getByText('Não há documentos digitais para este contrato')).toBeVisible();
  // The search is kept within the documents page, since a page below it may have a button of the
  // same name.
  await page.locator('documentos-digitais').getByRole('button', { name: 'Voltar' }).click();
  await expect(page).toHaveURL(/odonto-detalhes/);
});

test('no dental plan is offered while nobody knows whether the member pays for one', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar('dados desatualizados');
  // One failed answer leaves it open whether there is a paid plan. The click below needs the retry
  // button, so the test stops there if the page settles the question too early; the text about
  // having no plan is due after the second answer.
  backend.script('GET', 'Produto/dezeviz/odonto/responsavel-financeiro', { status: 500, times: 1 });
  await page.goto('/produtos/nova-home/2');
  await page.getByRole('button', { name: 'Tentar novamente' }).click();
  await expect(page.getByText('Você ainda não possui um plano odontológico')).toBeVisible();
});

test("the simulator's terms come first on the health page too", async ({ page, entrar }) => {
  await entrar();
  await page.goto('/produtos/saude-seguradora');
  await page.getByRole('button', { name: 'Simulador de coparticipação' }).click();
  await expect(page.getByText('O simulador mostra uma estimativa')).toBeVisible();
  // The terms open over the health page and do not replace it, so the address has to be the same
  // as before the click.
  await expect(page).toHaveURL('/produtos/saude-seguradora');
});

test('dental coverage is paged, and a filter begins on the first page', async ({
  page,
  entrar,
}) => {
  await entrar();
  await page.goto('/produtos/odonto-cobertura-plano');
  // The start on page three matters. If the filter kept that page, its few results would all lie
  // before it and the list would be empty. Three matches and a disabled next button show that the
  // filtered list begins and ends on one page.
  await page.getByRole('button', { name: 'Página 3' }).click();
  await expect(page.getByText('Extração Simples')).toBeVisible();
  await page.getByRole('button', { name: 'filtrar' }).click();
  await page.getByLabel('Sem Cobertura').check();
  await page.getByRole('button', { name: 'Confirmar' }).click();
  await expect(page.getByText('Cobertura: Não')).toHaveCount(3);
  await expect(page.getByRole('button', { name: 'Próxima página' })).toBeDisabled();
});

test.describe('in the dental app', () => {
  test.use({ tenant: 'odonto' });

  /** The answer for a dependant who also pays for her grandmother's plan. */
  const carteira = [{ numero: '03120007730470000', produto: 'Odonto Essencial', status: 'Ativo' }];
  // The CPF of the holder belongs to somebody else than the member who is logged in, which is what
  // makes this a plan that is only paid for. Two tests below script this answer for the dependant.
  const planoDaAvo = { body: { data: [{ cpfTitular: '50428391788', carteira }] } };

  test('a plan that the member only pays for can be read but not used', async ({
    page,
    entrar,
  }) => {
    await entrar();
    await page.goto('/orbel/home');
    await page.locator('main-header').getByText('Odonto').click();
    // A locator is looked up anew at each use, so this one can be made before the change of plan
    // and checked after it.
    const rede = page.getByRole('button', { name: 'Rede Credenciada' });
    await page.getByRole('button', { name: 'Trocar' }).click();
    await page.getByRole('button', { name: 'Odonto Essencial' }).click();
    // The options belong to the plan that is now shown. Waiting for them keeps the next check from
    // being made halfway through the change.
    await page.getByRole('button', { name: 'Opções do plano' }).waitFor();
    await expect(rede).toBeHidden();
    await page.getByRole('button', { name: 'Opções do plano' }).click();
    await page.getByText('Dados do plano').click();
    await expect(page.getByText('Neide Campos Ferreira')).toBeVisible();
    await expect(page.getByText('Documentos Digitais')).toBeHidden();
  });

  test('somebody listed without a card takes no plan away', async ({ page, entrar }) => {
    await entrar();
    // The entry without cards is put in front of the real ones, so code that stumbles over the
    // null would lose all that follow. The count of five below shows that the other cards are
    // still listed.
    await changeAnswer(page, 'odonto/responsavel-financeiro', (pagos: object[]) => [
      { cpfTitular: '1', carteira: null },
      ...pagos,
    ]);
    await page.goto('/produtos/odonto');
    await expect(page.getByRole('button', { name: /CARTÃO - / })).toHaveCount(5);
    await page.getByRole('button', { name: /Odonto Essencial/ }).click();
    await expect(page.getByText('Dados do contrato')).toBeVisible();
    // This is checked after the contract's entry is visible, when the choices for the card have
    // been drawn. For a plan that is only paid for, the contract is offered and the registration
    // is not.
    await expect(page.getByText('Dados cadastrais')).toBeHidden();
  });

  test('whoever pays for a plan of others sees what it covers, also after its holder could not be read', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar();
    const pagos = 'Produto/dezeviz/odonto/responsavel-financeiro';
    // The first reading of the paid plans fails, and a later one succeeds. The click on Odonto
    // Essencial waits for that plan to turn up in the list, so the page has to ask again without a
    // reload.
    backend.script('GET', pagos, { status: 503, times: 1 });
    await page.goto('/produtos/odonto-cobertura-plano');
    await page.getByRole('button', { name: 'Plano Vestra Odonto' }).click();
    await page.getByRole('button', { name: 'Odonto Essencial' }).click();
    await expect(page.getByText('Odonto Essencial')).toBeVisible();
    await expect(page.getByText('Consulta Odontológica')).toBeVisible();
  });

  test('plans paid for others get their names late, while the member reads what one covers', async ({
    page,
    entrar,
  }) => {
    await entrar('paga o plano do filho');
    await page.clock.install();
    // The paid plans are held back before the page opens. The coverage has to be readable without
    // them, and the member can move to page three in the meantime.
    const soltar = await segurar(page, '**/responsavel-financeiro*');
    await page.goto('/produtos/odonto-cobertura-plano');
    await esperarPor(page, page.getByText('Consulta Odontológica'));
    await page.getByRole('button', { name: 'Página 3' }).click();
    await expect(page.getByText('Extração Simples')).toBeVisible();
    soltar();
    await page.getByRole('button', { name: /Selma Barreto Nunes/ }).click();
    await expect(page.getByRole('button', { name: /Igor Barreto Nunes/ })).toBeVisible();
    // Extração Simples is on page three. Its being there still, after the names have come in,
    // shows that the late answer did not take the reader back to the first page.
    await expect(page.getByText('Extração Simples')).toBeVisible();
  });

  test('the plan that the member chooses stays when a late answer completes the list', async ({
    page,
    entrar,
  }) => {
    await entrar('paga o plano do filho');
    await page.clock.install();
    const soltar = await segurar(page, '**/responsavel-financeiro*');
    // The address asks for the card that ends in 061301 0, and the member then changes to the one
    // with 061300 0. When the held answer completes the list, the page must not go back to the
    // contract in the address.
    await page.goto('/produtos/odonto-cobertura-plano?contrato=03120007730613010');
    await esperarPor(page, page.getByText('Consulta Odontológica'));
    const plano = page.getByRole('button', { name: /^Plano Vestra Odonto/ });
    await plano.click();
    await page.getByRole('button', { name: /061300 0/ }).click();
    // The choice has to be on the button before the answer is let go; otherwise the two could
    // cross, and the test would not show which came last.
    await expect(plano).toContainText('061300 0');
    soltar();
    await expect(plano).toContainText('Igor Barreto Nunes');
  });

  test('a dependant sees what the plan covers, and reaches its service desk', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar('dependente de 16 anos');
    // Though the answer holds the grandmother's plan, the coverage is expected without any choice
    // being made. The paid plan must not get in the way of the plan in which the dependant is a
    // member.
    backend.script('GET', 'Produto/dezeviz/odonto/responsavel-financeiro', planoDaAvo);
    await page.goto('/orbel/home');
    await page.getByRole('button', { name: 'Coberturas do Plano' }).click();
    await expect(page.getByText('Consulta Odontológica')).toBeVisible();
    await page.goBack();
    await page.getByRole('button', { name: 'Teleorientação Odonto' }).click();
    await expect(page.getByRole('link', { name: 'Ligação gratuita' })).toBeVisible();
  });

  test('a dependant who pays for another plan may choose their own, also when it comes late', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar('dependente de 16 anos');
    backend.script('GET', 'Produto/dezeviz/odonto/responsavel-financeiro', planoDaAvo);
    // The log-in has stored the family: let it expire.
    await page.clock.install({ time: Date.now() + 3 * 86_400_000 });
    const soltar = await segurar(page, '**/odonto/familias*');
    await page.goto('/produtos/odonto-cobertura-plano');
    const plano = page.getByRole('button', { name: /^Plano Vestra Odonto/ });
    await esperarPor(page, plano);
    // While the family is held back, the button is there but offers no choice. After the release,
    // the click waits by itself until the button is enabled.
    await expect(plano).toBeDisabled();
    soltar();
    await plano.click();
    await page.getByRole('button', { name: /^Odonto Completo/ }).click();
    await expect(page.getByText('Consulta Odontológica')).toBeVisible();
  });
});

test('a dependant may open the holder’s contract, not the holder’s registration', async ({
  page,
  entrar,
}) => {
  await entrar('16 anos');
  await page.goto('/produtos/saude-seguradora');
  const cadastro = page.getByRole('button', { name: 'Dados cadastrais' });
  await page.getByRole('button', { name: 'Dependente: Davi' }).click();
  // The dependant's own card does have the registration. This shows that the label is right, so
  // its absence under the holder's card further down means something.
  await expect(cadastro).toBeVisible();
  await page.getByRole('button', { name: 'Fechar' }).click();
  // The first set of choices has to be closed before the holder's card is opened, or its
  // registration button could be mistaken for one of the holder's.
  await expect(cadastro).toBeHidden();

  await page.getByRole('button', { name: 'Titular: Marina' }).click();
  await expect(page.getByRole('button', { name: 'Dados do contrato' })).toBeVisible();
  await expect(cadastro).toBeHidden();
});

test('a widow finds her own card and all that it is good for, though the holder has died', async ({
  page,
  entrar,
}) => {
  await entrar('viúva com um neto');
  await page.goto('/produtos/saude-seguradora');
  await expect(page.getByRole('button', { name: /^Dependente: Lourdes/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Cartão Virtual/ })).toBeVisible();
});

test('the pharmacy benefit opens after its slides, and without them from then on', async ({
  page,
  entrar,
}) => {
  await entrar();
  const desconto = page.getByRole('button', { name: 'Desconto em farmácias' });
  const escolha = page.getByText('Deseja acessar a carteira de quem?');
  await page.goto('/produtos/nova-home/1');
  await desconto.click();
  await page.getByRole('button', { name: 'Pular' }).click();
  await expect(escolha).toBeVisible();
  // Opening the address again loads the app anew, so having seen the slides must be remembered
  // outside its memory. No slide is skipped this time: the question of whose card to use has to
  // follow the click directly.
  await page.goto('/produtos/nova-home/1');
  await desconto.click();
  await expect(escolha).toBeVisible();
  await expect(page.getByText('Você está saindo do app')).toBeHidden();
});

test('what opens from the home of a line is about the contract chosen there', async ({
  page,
  entrar,
}) => {
  await entrar('dois planos de cada');
  await page.goto('/produtos/nova-home/2');
  await page.getByRole('button', { name: 'Trocar' }).click();
  // The pattern fits both plans, and the last one in the list is the one to change to. The checks
  // below expect it to be Odonto Empresa, with the card 031 2000774 035800 0, so the order of the
  // list matters here.
  await page
    .getByRole('button', { name: /Empresa|Essencial/ })
    .last()
    .click();
  await page.getByRole('button', { name: /^Coberturas/ }).click();
  await expect(page.getByText('CARTÃO - 031 2000774 035800 0')).toBeVisible();
  await tocar(page, 'Voltar');
  await page.getByRole('button', { name: /^Informe de rendimentos/ }).click();
  await expect(page.getByRole('button', { name: /^Plano.*Odonto Empresa/ })).toBeVisible();
});

test.describe('in a cooperative', () => {
  test.use({ tenant: 'singular' });

  test('the dental line leads from the home to the card', async ({ page, entrar }) => {
    await entrar('plano odontológico');
    await page.goto('/orbel/home');
    await page.locator('main-header').getByText('Odonto').click();
    // Look only on the page of the dental line: the home has the same button and also a card of hers, and stays
    // visible until the page covers it.
    const dental = page.locator('produtos-odonto');
    await dental.getByRole('button', { name: /^Cartão Virtual/ }).click();
    const cards = page.locator('app-carteiras-seguradora');
    await cards.getByRole('button', { name: /Rafaela Campos/ }).click();
    await expect(page.getByAltText('Frente do cartão')).toBeVisible();
  });

  test('whoever has no dental plan reads so before the services', async ({ page, entrar }) => {
    await entrar();
    await page.goto('/produtos/odonto');
    await expect(page.getByText('Você ainda não possui um plano odontológico')).toBeVisible();
    // With a list, toHaveText compares the number and the order of the headings too: a third
    // heading, or the services placed first, would fail.
    await expect(page.locator('produtos-odonto h2')).toHaveText([/Meus Planos/, 'Serviços']);
  });

  test('that a paid plan may be missing is checked again at the next visit', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar();
    const pagos = 'Produto/dezeviz/odonto/responsavel-financeiro';
    backend.script('GET', pagos, { status: 500 });
    await page.goto('/orbel/home');
    await page.getByRole('tab', { name: 'Produtos' }).click();
    const aviso = page.getByText('todos os planos que você paga');
    await expect(aviso).toBeVisible();
    // Replaces the lasting failure above with an ordinary answer, so the next visit to the
    // products can find out that nothing is missing.
    backend.script('GET', pagos, {});
    await page.getByRole('tab', { name: 'Início' }).click();
    await expect(aviso).toBeHidden();
    await page.getByRole('tab', { name: 'Produtos' }).click();
    // Waits until the products are drawn again. Without it, the last check could pass before the
    // page had the time to show the notice.
    await expect(page.getByText('Gerenciar meus')).toBeVisible();
    await expect(aviso).toBeHidden();
  });

  test('plans that failed to load are not taken for none, though another request then brings them', async ({
    page,
    backend,
  }) => {
    // With a tab for insurance products, the home would load the member's products a second time.
    await changeAnswer(page, 'Configuracao/configuracao-app', (data: object) => ({
      ...data,
      plataformas: [],
    }));
    backend.script('GET', 'Produto/vestra/plano', { status: 503, times: 1 });
    // The condition passes over the failed answer and waits for a good one to the same address. It
    // is set up before the log-in, during which the requests may already start.
    const paraOsCartoes = page.waitForResponse(
      (resposta) => resposta.url().includes('/vestra/plano?') && resposta.ok(),
    );
    await entrarPelaTela(page, members('singular')[0]);
    // From here on the plans have been delivered to another part of the app. The products must
    // still report their own failure and offer a retry, instead of saying that there are none.
    await paraOsCartoes;
    await page.getByRole('tab', { name: 'Produtos' }).click();
    await expect(page.getByText('Não foi possível carregar')).toBeVisible();
    await tocar(page, 'Tentar novamente');
    await expect(page.getByRole('button', { name: 'Plano de Saúde' })).toBeVisible();
  });
});
