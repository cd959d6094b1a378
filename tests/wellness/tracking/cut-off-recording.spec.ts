import type { Page } from '@playwright/test';

import { caminhos } from '#core/config/caminhos';
import type { Backend } from '../../../backend/backend.ts';
import { members } from '../../../backend/members.ts';
import {
  conhecerOApp,
  entrarPelaTela,
  entrarSemRecarregar,
  expect,
  sairPelaTela,
  test,
} from '../../app.ts';
import { enviados, segurar, tocar } from '../../steps.ts';
import { openInApp } from '../../walk/in-page.ts';

const [member, other] = members('dezeviz').filter(({ goodFor }) =>
  /titular com|dois planos/.test(goodFor),
);

test.use({ phone: 'android' });

/** Logs in anew: a stored session would bring along the settings that it has already read. */
async function entrar(page: Page): Promise<void> {
  await entrarPelaTela(page, member);
  await page.evaluate(conhecerOApp, [
    'TOUR_GUIADO_PRIMEIRO_ACESSO_CHAVE',
    'ORBEL_PRIMEIRO_ACESSO_CHAVE',
    ...[member, other].map(({ person }) => `BEM_ESTAR_PRIMEIRO_ACESSO_ONBOARDING_${person.cpf}`),
  ]);
}

/** Logs in, and gives a function that ends the session at once, as if its time had run out. */
async function entrarComLimite(page: Page, backend: Backend): Promise<() => Promise<void>> {
  const limitado = { body: { data: [{ chave: 'habilitarTempoSessao', valor: 'true' }] } };
  backend.script('GET', 'Configuracao/configuracao-aplicativo-cms', limitado);
  const limite = (timer: number) =>
    backend.script('GET', 'Configuracao/tempo-sessao', { body: { data: { timer } } });
  limite(600);
  await entrar(page);
  return async () => {
    const vigiada = () => backend.requests.some(({ path }) => path === 'Configuracao/tempo-sessao');
    await expect.poll(vigiada).toBe(true);
    limite(1);
    await page.evaluate(() => phone.resume());
    await expect(page).toHaveURL('/login');
    limite(600);
  };
}

test('a run on which the session ran out waits, in a pause, for its member', async ({
  page,
  backend,
}) => {
  const acabarSessao = await entrarComLimite(page, backend);
  await page.goto('/zad-iziro/atividade-gps');
  const tempo = page.getByRole('timer').last();
  await expect(tempo).toHaveText(/00:00:0[2-9]/, { timeout: 15_000 });
  await tocar(page, 'Foto');
  await expect(page.locator('.ui-count')).toHaveText('1');
  await acabarSessao();

  await entrarSemRecarregar(page, member);
  await expect(page.getByText('Tempo · em pausa')).toBeVisible();
  await expect(tempo).toHaveText(/00:00:(0[2-9]|[1-5])/);
  await tocar(page, 'Retomar');
  await expect(page.getByRole('button', { name: 'Pausar' })).toBeVisible();
  await page.reload();
  await expect(page.getByText('Tempo · em pausa')).toBeVisible();
  await tocar(page, 'Finalizar');
  await expect(page.getByRole('button', { name: 'Foto 1' })).toBeVisible();
  await tocar(page, 'Salvar atividade');
  await expect(page.getByRole('link', { name: 'Ver todas as atividades' })).toBeVisible();
  await page.reload();
  await expect(page.getByText('Tempo · em pausa')).toBeHidden();
});

test('whoever was saving a run when the session ran out is told that it may be saved', async ({
  page,
  backend,
}) => {
  const acabarSessao = await entrarComLimite(page, backend);
  await page.goto('/zad-iziro/atividade-gps');
  await expect(page.getByRole('timer').last()).toHaveText(/00:00:0[2-9]/, { timeout: 15_000 });
  await tocar(page, 'Pausar', 'Finalizar');
  await expect(page.getByText('Amigos')).toBeVisible();
  backend.script('POST', 'zad-iziro/atividades', { delay: 5000 });
  await tocar(page, 'Salvar atividade');
  await acabarSessao();

  await entrarSemRecarregar(page, member);
  await expect(page.getByText('Esta atividade pode já ter sido salva')).toBeVisible();
});

for (const [como, preencher] of Object.entries({
  'entered by hand': async (page: Page) => {
    await page.goto('/zad-iziro/atividade-manual');
    await page.getByLabel('Duração de atividade').click();
    await page.getByRole('slider').first().press('ArrowDown');
    await tocar(page, 'Confirmar');
  },
  'that was recorded': async (page: Page) => {
    await page.goto('/zad-iziro/atividade-sem-gps');
    await expect(page.getByRole('timer')).toHaveText(/00:00:0[1-9]/, { timeout: 15_000 });
    await tocar(page, 'Pausar', 'Finalizar');
  },
})) {
  test(`an activity ${como} is not saved for the member who logs in next`, async ({
    page,
    backend,
  }) => {
    const acabarSessao = await entrarComLimite(page, backend);
    const soltar = await segurar(page, `**/${caminhos.configuracaoUsuario}`);
    await preencher(page);
    await tocar(page, 'Salvar atividade');
    await acabarSessao();
    await entrarSemRecarregar(page, other);
    await expect(page).toHaveURL('/orbel/home');
    const antes = enviados(backend, 'zad-iziro/atividades').length;
    soltar();
    // New members are shown around.
    await page.getByRole('button', { name: 'Fechar', exact: true }).click();
    await page.evaluate(openInApp, { address: '/zad-iziro/lista-atividades', records: {} });
    await expect(page.getByRole('button', { name: /^Ver atividade/ }).first()).toBeVisible();
    expect(enviados(backend, 'zad-iziro/atividades')).toHaveLength(antes);
  });
}

test('a run that the phone cut off while it was being saved is given up whole, and nobody else sees it', async ({
  page,
  backend,
}) => {
  await entrar(page);
  await page.goto('/zad-iziro/atividade-gps');
  await expect(page.getByRole('timer').last()).toHaveText(/00:00:0[2-9]/, { timeout: 15_000 });
  const copia = page.waitForResponse(
    (resposta) => resposta.request().method() === 'POST' && /atividades/.test(resposta.url()),
  );
  await tocar(page, 'Pausar', 'Finalizar');
  await copia;
  await expect(page.getByText('Amigos')).toBeVisible();
  await page.goto('/orbel/home');
  await sairPelaTela(page);

  const emPausa = page.getByText('Tempo · em pausa');
  await entrarSemRecarregar(page, other);
  await expect(page).toHaveURL('/orbel/home');
  // New members are shown around.
  await page.getByRole('button', { name: 'Fechar', exact: true }).click();
  await page.evaluate(openInApp, { address: '/zad-iziro/atividade', records: {} });
  await expect(page.getByRole('button', { name: 'Iniciar atividade' })).toBeVisible();
  await page.evaluate(openInApp, { address: '/orbel/home', records: {} });
  await sairPelaTela(page);

  await entrarSemRecarregar(page, member);
  await expect(page).toHaveURL('/orbel/home');
  await page.waitForLoadState('networkidle');
  await page.goto('/zad-iziro/atividade-gps');
  await expect(emPausa).toBeVisible();
  await tocar(page, 'Voltar', 'Sair da atividade');
  await expect(emPausa).toBeHidden();
  await expect.poll(() => backend.requests.some(({ method }) => method === 'DELETE')).toBe(true);
});
