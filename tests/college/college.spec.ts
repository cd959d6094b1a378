/*
 * Drives the college's pages in a browser, from the home and the courses to the forms, the
 * password and the sign-up, and checks what the screen shows and, for one form, what the backend
 * received. Each test is one journey whose steps build on the state left by earlier ones, so their
 * order matters. Some sign in through `entrar`, others through the login screen. Failures, delays
 * and altered answers are set up before the step that triggers the request, or they would come too
 * late.
 */
import type { Page } from '@playwright/test';

import { members } from '../../backend/members.ts';
import { conhecerOApp, entrarPelaTela, expect, test } from '../app.ts';
import { changeAnswer } from '../change-answer.ts';
import { botao, enviados, escolher, preencher, responder, segurar } from '../steps.ts';

const aba = (page: Page, name: string) => page.getByRole('tab', { name }).click();

/**
 * Taps a button that leads to a page outside the app. The app first has to ask for the page's URL, and then
 * offers to open it.
 */
async function abrirFora(page: Page, nome: string, endereco: RegExp): Promise<void> {
  await botao(page, nome).first().click();
  // The wait starts before the answer that opens the page, and isn't awaited yet: awaiting it here
  // would block, since nothing has been opened, and starting it later could miss the event.
  const aberta = page.context().waitForEvent('page');
  await responder(page, 'Abrir');
  await expect(await aberta).toHaveURL(endereco);
  await (await aberta).close();
}

test.describe('in the college’s app', () => {
  test.use({ tenant: 'faculdadevestra' });

  test('a student is invited to the wellness area, and keeps the shortcuts that she chooses', async ({
    page,
  }) => {
    await page.goto('/login');
    // Runs inside the page, so the login page has to be open first.
    await page.evaluate(conhecerOApp, ['ORBEL_PRIMEIRO_ACESSO_CHAVE']);
    await entrarPelaTela(page, members('faculdadevestra')[0]);
    await botao(page, 'Agora não').click();
    await botao(page, 'Personalizar').click();
    await botao(page, 'Remover Certificados').click();
    await botao(page, 'Adicionar Editais').click();
    await botao(page, 'Aplicar').click();
    const atalhos = page.locator('home-faculdade-vestra-acesso-rapido .ui-tile');
    const escolhidos = ['Meus cursos', 'Rematrícula', 'Editais', 'Adicionar Acesso'];
    // Compares the whole list, in order: `Certificados` must be gone, and `Editais` must stand
    // before the tile that adds more.
    await expect(atalhos).toHaveText(escolhidos);
    await expect(page.locator('ion-modal')).toHaveCount(0);

    await page.reload();
    await botao(page, 'Agora não').click();
    await expect(atalhos).toHaveText(escolhidos);
    await botao(page, 'Editais').click();
    await expect(page.getByRole('heading', { name: 'Monitoria de Bioestatística' })).toBeVisible();
    // One call for applications has closed.
    await expect(botao(page, 'Inscreva-se')).toHaveCount(2);
    // The closed call keeps its notice: three notices, but only two buttons to apply.
    await expect(botao(page, 'Edital')).toHaveCount(3);

    // The invitation must not open over a home that she is already using: she gets it when she comes back to
    // the home.
    const soltar = await segurar(page, '**/acesso-bem-estar');
    // The request is already held when the home loads, so its answer comes only after the tiles
    // are shown and the page has been scrolled.
    await page.goto('/');
    await expect(atalhos).toHaveText(escolhidos);
    await page.mouse.wheel(0, 100);
    soltar();
    await page.waitForLoadState('networkidle');
    // Nothing is dismissed before this tap, as the invitation should have stayed away.
    await botao(page, 'Fale Conosco').last().click();
    await expect(page).toHaveURL('/sac');
    await page.goBack();
    await botao(page, 'Agora não').click();
  });

  test('a student buys a course, finds it among hers, and enters its classes', async ({
    page,
    entrar,
  }) => {
    await entrar();
    await page.goto('/faculdadevestra/meus-cursos');
    await expect(botao(page, 'Acessar aulas')).toHaveCount(2);
    await page.getByRole('link', { name: 'Cursos online' }).click();
    await page.getByRole('link', { name: 'Introdução ao Cooperativismo' }).click();
    await expect(page.getByText('GRATUITO')).toBeVisible();
    await abrirFora(page, 'Adicionar ao Carrinho', /carrinho\?curso=202/);
    await page.goBack();
    // Waits until the course has left the screen, so that the second step back doesn't start too
    // early.
    await expect(botao(page, 'Adicionar ao Carrinho')).toBeHidden();
    await page.goBack();
    // One more than the two at the start: the list has to take in the new course without another
    // `goto`.
    await expect(botao(page, 'Acessar aulas')).toHaveCount(3);
    // The `$` matters: without it, `curso=1` would also match `curso=12`.
    await abrirFora(page, 'Acessar aulas', /aulas\?curso=1$/);

    await aba(page, 'Serviços');
    await botao(page, 'Rematrícula').click();
    await abrirFora(page, 'Renovar matrícula', /carrinho\?curso=1$/);
    await page.goBack();
    await botao(page, 'Certificados').click();
    await abrirFora(page, 'Sala de Vacinas', /certificado=2/);
  });

  test('a course with a form of its own shows its classes, too', async ({ page, entrar }) => {
    await entrar();
    const comFormulario = { subscription_open: true, subscription_url: 'https://exemplo.com.br' };
    // The added fields are spread last, so they win over those of the real answer. This must be in
    // place before the page asks for the course.
    await changeAnswer(page, 'obter-curso/1', (curso: object) => ({ ...curso, ...comFormulario }));
    await page.goto('/faculdadevestra/curso-detalhes/1');
    await page.getByRole('link', { name: 'Próximas turmas' }).click();
    await expect(botao(page, 'Inscreva-se').last()).toBeVisible();
  });

  test('somebody asks to be told of a course, with only the details that apply', async ({
    page,
    entrar,
    backend,
  }) => {
    await entrar();
    await page.goto('/faculdadevestra/curso-detalhes/1');
    await page.getByRole('link', { name: 'Avise-me' }).click();
    await escolher(page, 'Estado do curso', 'Acre');
    await escolher(page, 'Cidade do curso', 'Rio Branco');
    await escolher(page, 'Seu estado', 'Acre');
    await escolher(page, 'Sua cidade', 'Rio Branco');
    // Changing the state has to drop the city chosen for the old one. Rio Branco goes, and `Sua
    // cidade` is the one required field left empty when the form is first sent.
    await escolher(page, 'Seu estado', 'Alagoas');
    await escolher(page, 'Profissão', 'Dentista');
    await escolher(page, 'Você é cooperado', 'Sim');
    await preencher(page, {
      Cooperativa: 'Tavin',
      Assunto: 'Turma',
      Mensagem: 'Há previsão?',
    });
    // The cooperative typed above no longer applies, so it must be sent as `null`. The same goes
    // for the radio station once `Evento` is chosen.
    await escolher(page, 'Você é cooperado', 'Não');
    await escolher(page, 'Como conheceu', 'Rádio');
    await page.getByRole('textbox', { name: 'Qual Rádio?' }).fill('Manhã FM');
    await escolher(page, 'Como conheceu', 'Evento');
    await expect(page.getByRole('textbox', { name: 'Qual Evento?' })).toBeEmpty();
    await page.getByRole('textbox', { name: 'Qual Evento?' }).fill('Feira');
    await botao(page, 'Enviar').click();
    await expect(page.getByText('Campo obrigatório')).toHaveCount(1);
    await botao(page, 'Voltar').last().click();
    await expect(page.getByText('Sair da página?')).toBeVisible();
    // This answer stays on the form: the steps below go on with what was already filled in.
    await responder(page, 'Voltar');

    await escolher(page, 'Sua cidade', 'Maceió');
    await botao(page, 'Enviar').click();
    await botao(page, 'Ok').click();
    await expect(page).toHaveURL(/curso-detalhes\/1/);
    // An array must match in length, too, so the incomplete first attempt may not have sent
    // anything. Fields of the request that aren't listed here are ignored.
    expect(enviados(backend, /solicitar-aviso/)).toMatchObject([
      {
        cpf: '52998224725',
        phone: '11999822472',
        course_id: 1,
        course_city_id: 1200401,
        city_id: 2704302,
        cooperated: false,
        cooperative: null,
        radio: null,
        event: 'Feira',
      },
    ]);
  });
});

test.describe('beside her courses', () => {
  test.use({ tenant: 'faculdadevestra' });

  test('a student changes her password, and comes back to where she was', async ({
    page,
    entrar,
  }) => {
    const { password } = await entrar();
    await page.goto('/');
    await botao(page, 'Perfil').click();
    await botao(page, 'Alterar senha').click();
    await expect(page).toHaveURL(/alterar-senha/);
    // After a reload, there is no page below this one to go back to.
    await page.reload();
    // Must still lead to a page that offers `Alterar senha`. Opening the form from there gives it
    // a page to return to.
    await botao(page, 'Voltar').last().click();
    await botao(page, 'Alterar senha').click();
    await preencher(page, {
      'Senha atual': password,
      'Nova senha': 'Outra@123',
      'Confirmar senha': 'Outra@123',
    });
    await botao(page, 'Salvar nova senha').click();
    await expect(page).toHaveURL('/faculdadevestra/configuracao');
    await botao(page, 'Voltar').last().click();
    // Going back after saving must skip the finished password form and reach the home.
    await expect(page).toHaveURL('/faculdadevestra/home');
  });

  test('a student may try again for shortcuts that could not be loaded', async ({
    page,
    backend,
  }) => {
    await page.goto('/login');
    await page.evaluate(conhecerOApp, ['ORBEL_PRIMEIRO_ACESSO_CHAVE']);
    // Fails only the first request, so that the retry gets the regular answer.
    backend.script('GET', 'Comum/acesso-rapido', { status: 500, times: 1 });
    await entrarPelaTela(page, members('faculdadevestra')[0]);
    await botao(page, 'Agora não').click();
    const atalhos = page.locator('home-faculdade-vestra-acesso-rapido');
    await expect(atalhos).toContainText('Não foi possível carregar os seus atalhos');
    await botao(atalhos, 'Tentar novamente').click();
    await expect(botao(atalhos, 'Meus cursos')).toBeVisible();
  });
});

// Stands outside the groups above, so their `tenant` setting doesn't apply here.
test('a member of the insurer opens an account, and is told what fails', async ({
  page,
  entrar,
  backend,
}) => {
  await entrar('dados desatualizados');
  await page.goto('/faculdadevestra/curso-detalhes/1');
  await expect(page).toHaveURL(/onboarding-pre-cadastro/);
  // Three taps lead from the first slide to the fourth, which leaves one `Próximo` for the double
  // tap below.
  for (const slide of [2, 3, 4]) {
    await botao(page, 'Próximo').click();
    await expect(page.getByText(`${slide} de 5`)).toBeAttached();
  }
  backend.script('POST', 'faculdade-vestra/cadastrar-usuario-da-tenant-atual', {
    status: 500,
    times: 1,
  });
  // The second half of a double tap must not accept the terms. On iPhones it arrives as a tap of its own.
  const { x, y } = (await botao(page, 'Próximo').boundingBox())!;
  // Clicks at a fixed point hit whatever is there by then, whereas a click on the locator would
  // look for the button again.
  await page.mouse.click(x + 9, y + 9);
  await page.mouse.click(x + 9, y + 9);
  await botao(page, 'Aceitar e continuar').click();
  await expect(page.getByText('Não foi possível enviar')).toBeInViewport();
  // The account is created, though the answer also carries a notification.
  await page.route(/cadastrar-usuario/, async (rota) => {
    // The real request still goes through, so the backend creates the account; only the body of
    // the answer is replaced.
    const aceita = await rota.fetch();
    await rota.fulfill({ response: aceita, json: { data: true, hasNotifications: true } });
  });
  await botao(page, 'Aceitar e continuar').click();
  await expect(page).toHaveURL(/faculdadevestra\/home/);
  await page.waitForLoadState('networkidle');

  await page.goto('/faculdadevestra/meus-cursos');
  await expect(page.getByText('Você ainda não possui cursos.')).toBeVisible();
  backend.script('GET', 'faculdade-vestra/obter-cursos-por-modalidade/1', {
    status: 500,
    times: 1,
  });
  await page.getByRole('link', { name: 'Pós-graduação' }).click();
  await botao(page, 'Tentar novamente').click();
  await page.getByRole('link', { name: 'Finanças de Cooperativas' }).hover();
  // The wheel scrolls what lies under the pointer, hence the `hover` before it. The further
  // courses must load by scrolling alone.
  await page.mouse.wheel(0, 2000);
  await expect(page.getByRole('link', { name: 'Medicina do Sono' })).toBeAttached();
  await expect(botao(page, 'Mostrar mais')).toBeHidden();

  await page.goto('/faculdadevestra/solucao-customizada');
  await escolher(page, 'Área', 'Pós-Graduação in Company');
  // The goal of the course holds a single space, which the form must treat as empty although all
  // the other fields are filled.
  await preencher(page, {
    Empresa: 'Clínica Sol',
    Cargo: 'Gerente',
    Celular: '11987654321',
    Telefone: '1133334444',
    'Objetivo do curso': ' ',
    'Público preferencial': 'Recepção',
    'Resultados esperados': 'Menos espera',
  });
  await botao(page, 'Enviar').click();
  await expect(page.getByText(/Preencha todos os campos|Campo obrigatório/)).toBeInViewport();
  const falta = page.getByText('Verifique se todos os campos foram preenchidos corretamente!');
  await expect(falta).toBeInViewport();
  await preencher(page, { 'Objetivo do curso': 'Acolher' });
  await botao(page, 'Enviar').click();
  await expect(page.getByText('Formulário enviado com sucesso!')).toBeInViewport();
  // The locator is evaluated anew at each check, so this proves that the earlier warning has gone
  // after the successful attempt.
  await expect(falta).toBeHidden();
});
