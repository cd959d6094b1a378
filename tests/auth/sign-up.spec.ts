/*
 * Walks through the sign-up screens in a browser: a minor in a cooperative, a newcomer at the
 * insurer, the same form on an Android phone, and the choice of another contact for a code. The
 * app keeps earlier pages in the document, so a step usually picks the page that is not hidden and
 * works inside it. Scripted failures count for one request, after which the same button is pressed
 * again and must get through. The steps of a test build on each other, because what was typed
 * lives in the open page and is seldom typed again.
 */
import type { Locator, Page } from '@playwright/test';

import { newcomers, people } from '../../backend/members.ts';
import { expect, test } from '../app.ts';
import { openInApp } from '../walk/in-page.ts';
import { expectNoFaults } from '../expect-no-faults.ts';

const password = 'Vestra@2024';

/** The page that is shown. The pages below it stay in the document. */
const shown = (page: Page, selector: string) => page.locator(`${selector}:not(.ion-page-hidden)`);

/**
 * Fills the fields one after another, in the order in which they are written. Each value replaces
 * what the field held, so a later call with a single name corrects that field and leaves the
 * others alone.
 */
async function fill(page: Locator, fields: Record<string, string>): Promise<void> {
  for (const [name, value] of Object.entries(fields)) {
    // `exact` is needed because names otherwise match as parts and without regard to case:
    // 'E-mail' would also find 'Confirme o e-mail', and Playwright refuses to fill when two fields
    // match.
    await page.getByRole('textbox', { name, exact: true }).fill(value);
  }
}

/** Fills in the first page of the insurer's sign-up. */
async function sayWhoSheIs(page: Page): Promise<void> {
  // The caller must have opened the first page already, by its address or from the log-in. Nothing
  // here navigates; the first field is just waited for.
  const access = shown(page, 'app-primeiro-acesso-dezeviz');
  await fill(access, {
    CPF: '390.533.447-05',
    'Nome completo': 'Lívia Duarte',
    'Data de nascimento': '05/03/1990',
  });
  await access.getByRole('checkbox').check();
  await access.getByRole('button', { name: 'Próximo' }).click();
}

test.describe('in a cooperative', () => {
  test.use({ tenant: 'singular' });

  // Looked up while the tests are being collected. The `!` only quiets the type checker: without a
  // newcomer marked 'menor', the next line throws and no test of the file can run.
  const minor = newcomers('singular').find(({ goodFor }) => goodFor.includes('menor'))!;
  const guardian = minor.contracts[0]!.cards[0]!.person;

  test('a minor signs up with the approval of the guardian', async ({ page, backend }) => {
    await page.goto('/login');
    await page.getByRole('button', { name: 'Cadastro rápido' }).click();
    await page.getByRole('button', { name: 'Pular' }).click();
    const start = shown(page, 'acesso-primeiro-acesso');
    await fill(start, { CPF: minor.login });
    await start.getByRole('button', { name: 'Próximo' }).click();

    const data = shown(page, 'acesso-dados-validacao');
    await fill(data, {
      'Nome completo': minor.name,
      'E-mail': 'rafaela@exemplo.com.br',
      'Confirme o e-mail': 'rafaela@exemplo.com.br',
      Telefone: '11987654321',
    });
    // Going back asks first, so that nothing typed is lost by accident.
    await page.goBack();
    // 'Voltar' in the question keeps her on the form: the steps below go on without filling in the
    // name or the e-mail again.
    await page.locator('ion-modal').getByRole('button', { name: 'Voltar' }).click();
    await data.getByRole('button', { name: 'Data de nascimento' }).click();
    // The year is a slider and not a text box, so it gets the digits as key presses. Somebody born
    // in 2015 turns 18 in 2033; until then, this date makes her a minor.
    await page.getByRole('slider', { name: 'Ano' }).pressSequentially('2015');
    await page.getByRole('button', { name: 'Selecionar' }).click();
    await data.getByRole('button', { name: 'Sexo' }).click();
    await page.getByRole('button', { name: 'Feminino' }).click();
    // The settings fail to load: without them, the app can't know whether a minor needs a guardian.
    const settings = 'Configuracao/configuracao-aplicativo-cms';
    // Must stand before the click that asks for the settings. With `times: 1` the first 'Próximo'
    // fails and the second gets the usual answer.
    backend.script('GET', settings, { status: 503, times: 1 });
    await data.getByRole('button', { name: 'Próximo' }).click();
    // Being in the document is not enough: the message must lie in the part of the page that is on
    // the screen.
    await expect(data.getByText('Não foi possível continuar agora')).toBeInViewport();
    await data.getByRole('button', { name: 'Próximo' }).click();
    await page.getByRole('button', { name: 'Continuar' }).click();

    const guardianData = shown(page, 'acesso-dados-responsavel');
    await guardianData.getByRole('button', { name: 'Ajuda' }).click();
    await expect(page.getByRole('dialog')).toBeVisible();
    // The first step back closes only the help. The second, below, leaves the guardian's page, and
    // the data page can be used at once, with no question to answer.
    await page.goBack();
    await expect(page.getByRole('dialog')).toBeHidden();
    await page.goBack();
    await data.getByRole('button', { name: 'Próximo' }).click();
    await page.getByRole('button', { name: 'Continuar' }).click();
    // After the page's own back button, the guardian's page is still in the browser's history, behind this one.
    // The browser's back button must ask here, and not open it.
    await guardianData.getByRole('button', { name: 'Voltar' }).click();
    // Waits for the page to go before the browser's back button is used; otherwise that step could
    // fall into the change of pages and be handled by the guardian's page.
    await expect(guardianData).toBeHidden();
    await page.goBack();
    await page.locator('ion-modal').getByRole('button', { name: 'Voltar' }).click();
    await data.getByRole('button', { name: 'Próximo' }).click();
    await page.getByRole('button', { name: 'Continuar' }).click();
    // The e-mail is well formed, but it is not the one in the guardian's record. It is turned down
    // only after 'Próximo' and the notice that follows.
    await fill(guardianData, {
      'Responsável legal': guardian.nome,
      'CPF do responsável legal': guardian.cpf,
      'E-mail do responsável legal': 'outro@exemplo.com.br',
    });
    await expectNoFaults(page);
    await guardianData.getByRole('button', { name: 'Próximo' }).click();
    await page.getByRole('button', { name: 'Compreendo' }).click();
    await expect(guardianData.getByText('E-mail inválido')).toBeInViewport();
    // Only the e-mail is typed again; the name and the CPF must still be there for the next
    // 'Próximo' to succeed.
    await fill(guardianData, { 'E-mail do responsável legal': guardian.email });
    await guardianData.getByRole('button', { name: 'Próximo' }).click();
    await page.getByRole('button', { name: 'Continuar' }).click();

    const approval = shown(page, 'acesso-confirmar-cadastro-responsavel');
    // No button is pressed between the code and its result: entering it is enough to have it
    // checked.
    await fill(approval, { 'Código de verificação': '111111' });
    await expect(approval.getByText('Código incorreto')).toBeVisible();
    await expectNoFaults(page);
    // With a wrong code, 'Continuar' must not lead on: the right code is typed into this same page
    // afterwards.
    await approval.getByRole('button', { name: 'Continuar' }).click();
    await fill(approval, { 'Código de verificação': '123456' });
    await expect(approval.getByText('Código confirmado')).toBeVisible();
    await approval.getByRole('button', { name: 'Continuar' }).click();

    await page.getByRole('textbox', { name: 'Senha' }).fill(password);
    await page.getByRole('button', { name: 'Começar' }).click();
    await expect(page).toHaveURL(/\/orbel\/home/);
  });
});

test.describe('at the insurer', () => {
  test('somebody without a plan signs up, with a code from the e-mail', async ({
    page,
    backend,
  }) => {
    await page.goto('/primeiro-acesso');
    await sayWhoSheIs(page);

    const data = shown(page, 'app-dados-validacao-dezeviz');
    await data.getByText('Feminino').click();
    await expectNoFaults(page);
    await data.getByRole('button', { name: 'Próximo' }).click();

    // 'livia@exemplo' has no ending after a dot and must be refused. Personal data and contact are
    // two steps inside one page element, which is why `data` still fits after 'Próximo'.
    await fill(data, { Celular: '11987654321', 'E-mail': 'livia@exemplo' });
    await data.getByRole('checkbox').check();
    await data.getByRole('button', { name: 'Criar conta' }).click();
    await expect(data.getByText('E-mail inválido')).toBeInViewport();
    await expectNoFaults(page);
    // The blank at the end belongs to the test: the sign-up has to succeed in spite of it.
    await fill(data, { 'E-mail': 'livia@exemplo.com.br ' });
    // Scripted only after the invalid address was refused, so that the failure meets the first
    // attempt with a good one.
    backend.script('POST', 'Login/cadastro', { status: 500, times: 1 });
    await data.getByRole('button', { name: 'Criar conta' }).click();
    await expect(data.getByText('Não foi possível continuar agora')).toBeInViewport();
    await data.getByRole('button', { name: 'Criar conta' }).click();

    await page.getByRole('textbox', { name: 'Código' }).fill('123456');
    await page.getByRole('textbox', { name: 'Nova senha' }).fill(password);
    await page.getByRole('button', { name: 'Próximo' }).click();
    await expect(page).toHaveURL(/aceitar-termo-lgpd-cadastro/);
  });

  test('a code goes to another contact that the member knows by heart', async ({ page }) => {
    const [member] = people('dezeviz');
    await page.goto('/login');
    // The function runs in the browser and sees nothing of the test but this argument. The log-in
    // page is visited first so that the app is already running there.
    await page.evaluate(openInApp, {
      address: '/tentar-outra-forma',
      records: { valueCPF: member!.person.cpf },
    });
    const other = shown(page, 'app-tentar-outra-forma');
    // Contacts are shown masked: 'ma', one or more asterisks, then 'a@'. Refusing the e-mail
    // brings up the phone, and accepting the phone asks for its full number.
    await expect(other.getByText(/^ma\*+a@/)).toBeVisible();
    await other.getByRole('button', { name: 'Não reconheço' }).click();
    await expect(other.getByText(/^\(11\) 9\*/)).toBeVisible();
    await expectNoFaults(page);
    await other.getByRole('button', { name: 'Sim, reconheço' }).click();

    await fill(other, { Telefone: '11912345678' });
    await other.getByRole('button', { name: 'Próximo' }).click();
    await expect(other.getByText('Este telefone não é o do seu cadastro')).toBeVisible();
    await expectNoFaults(page);
    await fill(other, { Telefone: member!.person.telefone });
    await other.getByRole('button', { name: 'Próximo' }).click();
    // The address ends in 'sms' because the phone was the contact chosen.
    await expect(page).toHaveURL(/insere-senhatemp-dezeviz\/sms$/);
  });
});

test.describe('on a phone', () => {
  test.use({ phone: 'android' });

  test('the back button goes one step back, and from the code to the log-in', async ({ page }) => {
    // `phone` is a global of the page, so it can only be reached inside `evaluate`.
    const back = () => page.evaluate(() => phone.back());
    await page.goto('/login');
    await page.getByRole('button', { name: 'Primeiro acesso' }).click();
    await sayWhoSheIs(page);

    const data = shown(page, 'app-dados-validacao-dezeviz');
    await data.getByText('Feminino').click();
    await data.getByRole('button', { name: 'Próximo' }).click();
    await fill(data, { Celular: '11987654321', 'E-mail': 'livia@exemplo.com.br' });
    // Goes back twice from the second step, first with the phone's button and then with the
    // browser's. Both must end at the first step of the same page. 'Criar conta' below works
    // without refilling, so the phone number and e-mail have to survive both rounds.
    for (const oneStep of [back, () => page.goBack()]) {
      await oneStep();
      await expect(data.getByRole('heading', { name: 'Dados pessoais' })).toBeVisible();
      await data.getByRole('button', { name: 'Próximo' }).click();
    }
    await data.getByRole('checkbox').check();
    await data.getByRole('button', { name: 'Criar conta' }).click();

    await expect(page).toHaveURL('/insere-codigo');
    // Wait until the page before has closed: until then, it handles the back button.
    await expect(data).toHaveCount(0);
    await back();
    await expect(page).toHaveURL('/login');
  });
});
