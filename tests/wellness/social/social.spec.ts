import { caminhosBemEstar } from '#core/config/caminhos';
import type { Atividade } from '../../../src/app/wellness/shared/gateway/modelos.ts';
import { expect, test } from '../../app.ts';
import { changeAnswer } from '../../change-answer.ts';
import { botao } from '../../steps.ts';

test.beforeEach(({ entrar }) => entrar());

test('a question of the coach stays open after a failure, and keeps its answer', async ({
  page,
  backend,
}) => {
  await page.goto('/zad-iziro/coach');
  await expect(page.getByText('Ana mandou um incentivo')).toBeVisible({ timeout: 20_000 });
  const pergunta = page.getByRole('article').filter({ hasText: 'Hora da fruta' });
  await pergunta.getByRole('button', { name: '0' }).click();
  backend.script('POST', 'zad-iziro/coach/mensagens/:id', {
    body: { data: null, hasNotifications: true, mensagem: 'Tente mais tarde.' },
    times: 1,
  });
  await pergunta.getByRole('button', { name: 'Confirmar' }).click();
  await expect(pergunta).toContainText('Tente mais tarde.');
  await pergunta.getByRole('button', { name: 'Confirmar' }).click();
  await expect(pergunta).toContainText('Sua resposta: 0');
  await botao(page, 'Pular').last().click();
  await expect(page.getByText('Você pulou esta pergunta.')).toBeVisible();

  await page.reload();
  await expect(page.getByText('Você pulou esta pergunta.')).toBeVisible();
  await botao(page, 'Conversa com Coach Nutrição').last().click();
  await expect(page.locator('zad-iziro-coach-especifico article')).toContainText([
    'Alguns dias da semana',
    'Sua resposta: 0',
  ]);
});

test('what is answered in the chat of one coach is answered in the general chat', async ({
  page,
}) => {
  await page.goto('/zad-iziro/coach');
  const pergunta = page.getByRole('article').filter({ hasText: 'Hora da fruta' });
  await expect(pergunta).toBeVisible({ timeout: 20_000 });
  await botao(page, 'Conversa com Coach Nutrição').last().click();
  const doCoach = page.locator('zad-iziro-coach-especifico');
  await doCoach.getByRole('button', { name: '2' }).click();
  await doCoach.getByRole('button', { name: 'Confirmar' }).click();
  await expect(doCoach).toContainText('Sua resposta: 2');
  await page.goBack();
  await expect(page.locator('zad-iziro-coach-chat')).toContainText('Sua resposta: 2');
});

test('goals are taken up and given up, and achievements show their tiers', async ({ page }) => {
  await page.goto('/zad-iziro/coach/objetivos');
  const meus = page.locator('zad-iziro-coach-objetivos .ui-list .ui-row-title');
  await botao(page, 'Beber mais água').click();
  await botao(page, 'Adicionar objetivo').click();
  await expect(botao(page, 'Remover objetivo')).toBeVisible();
  await page.goBack();
  await expect(meus).toHaveText(['Caminhar mais', 'Beber mais água']);

  await botao(page, 'Ver tudo: Objetivos de Atividades').click();
  await page.locator('app-coach-objetivos-todos').getByText('Caminhar mais').click();
  await expect(page.getByText('Seu progresso: 4 / 7')).toBeVisible();
  await botao(page, 'Remover objetivo').click();
  await botao(page, 'Remover').click();
  await expect(page.getByText('não está disponível agora')).toBeVisible();
  await page.goto('/zad-iziro/coach/objetivos');
  await expect(meus).toHaveText(['Beber mais água']);

  await botao(page, 'Conquistas').click();
  await botao(page, /Ver todas/).click();
  await page.locator('app-coach-conquistas-todos').getByText('Rotina ativa Ouro').click();
  await botao(page, 'Nível abaixo').click();
  await expect(page.getByText('Conquistado em').first()).toBeInViewport();
});

test('a like shows in the feed and on the page of likes', async ({ page }) => {
  // The engine may write numbers as texts.
  await changeAnswer(page, `${caminhosBemEstar.feed}*`, (data: { resultados: Atividade[] }) => ({
    ...data,
    resultados: data.resultados.map(({ curtidasAtividade: curtidas, ...atividade }) => ({
      ...atividade,
      curtidasAtividade: { ...curtidas, quantidade: String(curtidas?.quantidade) },
    })),
  }));
  await page.goto('/zad-iziro/feed-social');

  const proprio = page
    .getByRole('article')
    .filter({ hasText: /^\s*Marina Souza/ })
    .first();
  await proprio.getByRole('button', { name: 'Curtir', exact: true }).click();
  await proprio.getByRole('button', { name: 'Curtido por você e mais 2 pessoas' }).click();
  await expect(page.locator('zad-iziro-user-like-card')).toHaveCount(3);
  await botao(page, 'Descurtir').click();
  await expect(page.locator('zad-iziro-user-like-card')).toHaveCount(2);
  await page.goBack();
  await expect(proprio.getByRole('button', { name: 'Curtir', exact: true })).toBeVisible();

  await proprio.getByRole('button', { name: /^Ver atividade/ }).click();
  const atividade = page.locator('app-atividade-detalhe');
  await atividade.getByRole('button', { name: /^Curtido por/ }).click();
  await botao(page, 'Curtir').last().click();
  await expect(botao(page, 'Descurtir')).toBeVisible();
  await page.goBack();
  await expect(atividade.getByRole('button', { name: 'Curtido', exact: true })).toBeVisible();
});

test('a comment is written, changed after a refusal, and removed', async ({ page, backend }) => {
  await page.goto('/zad-iziro/feed-social');
  await botao(page, '1 comentário').first().click();
  await page.getByRole('textbox', { name: 'Seu comentário' }).fill('Boa!');
  await botao(page, 'Enviar').click();
  const meu = page.locator('zad-iziro-comment-card').filter({ hasText: 'Boa' });
  const escolher = async (opcao: string) => {
    await meu.getByRole('button', { name: 'Opções do comentário' }).click();
    await botao(page, opcao).click();
  };
  const editar = async () => {
    await escolher('Editar');
    await page.getByRole('textbox', { name: /^Comentário/ }).fill('Boa caminhada!');
    await botao(page, 'Salvar').click();
  };
  await expect(meu).toBeVisible();

  backend.script('POST', caminhosBemEstar.comentarios, {
    body: { data: null, hasNotifications: true, mensagem: 'Tente mais tarde.' },
    times: 1,
  });
  await editar();
  await expect(page.getByText('Tente mais tarde.')).toBeInViewport();
  await expect(meu).toContainText('Boa!');
  await editar();
  await expect(meu).toContainText('Boa caminhada!');

  await escolher('Deletar');
  await botao(page, 'Sim').click();
  await expect(page.getByText('Comentários (1)')).toBeVisible();
});

test('a friendship is accepted after a refusal, ended, and asked for again', async ({
  page,
  backend,
}) => {
  backend.script('GET', caminhosBemEstar.amigos, {
    body: { data: null, hasNotifications: true, mensagem: 'Volte mais tarde.' },
    times: 1,
  });
  await page.goto('/zad-iziro/friendlist');
  await expect(page.getByText('Volte mais tarde.')).toBeVisible();
  await botao(page, 'Tentar novamente').click();
  await expect(page.getByText('Volte mais tarde.')).toBeHidden();
  await page.locator('user-relative-card').first().getByRole('button').first().click();
  const nome = await page.locator('app-perfil h1').textContent();
  await page.reload();
  await expect(page.getByRole('heading', { name: nome ?? '-' })).toBeVisible();
  await page.goto('/zad-iziro/perfil/ninguem');
  await expect(page).toHaveURL(/friendlist/);
  backend.script('PUT', 'zad-iziro/social/solicitacoes', {
    body: { data: null, hasNotifications: true, mensagem: 'Tente mais tarde.' },
    times: 1,
  });
  await botao(page, 'Aceitar solicitação').click();
  await expect(page.getByText('Tente mais tarde.')).toBeInViewport();
  await botao(page, 'Aceitar solicitação').click();
  await expect(page.getByText('poderão interagir entre si')).toBeVisible();

  await page.locator('user-relative-card').first().getByRole('button').click();
  await botao(page, 'Remover amigo').click();
  const atividades = page.waitForRequest(/social\/usuarios\/.*\/atividades/);
  await botao(page, 'Sim').click();
  await atividades;
  await botao(page, 'Solicitar amizade').last().click();
  await botao(page, 'Solicitação enviada').click();
  await botao(page, 'Sim').click();
  await expect(page.getByText('Solicitação cancelada')).toBeVisible();

  await page.goto('/zad-iziro/friendlist?searchBar=true');
  await page.getByRole('searchbox').fill('zzz');
  await expect(page.getByText('através de "zzz"')).toBeVisible();
});
