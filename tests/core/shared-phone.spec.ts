import type { Backend } from '../../backend/backend.ts';
import { members } from '../../backend/members.ts';
import { entrarPelaTela, entrarSemRecarregar, expect, sairPelaTela, test } from '../app.ts';
import { botao, escolher } from '../steps.ts';

test.use({ tenant: 'singular', phone: 'android' });

const [member, , other] = members('singular');

/** Switches on the time limit of sessions, and gives the function that sets it, in seconds. */
function limitSessions(backend: Backend): (timer: number) => void {
  const limited = { body: { data: [{ chave: 'habilitarTempoSessao', valor: 'true' }] } };
  backend.script('GET', 'Configuracao/configuracao-aplicativo-cms', limited);
  const limit = (timer: number) =>
    backend.script('GET', 'Configuracao/tempo-sessao', { body: { data: { timer } } });
  limit(600);
  return limit;
}

test('the next member on a phone finds nothing of the one who left, who finds it again', async ({
  page,
  backend,
}) => {
  const notifications = page.getByRole('button', { name: /^Notificações/ });
  const exam = page.getByText('Seu exame ficou pronto').first();
  const surgery = page.getByText('Sua cirurgia foi autorizada').first();
  const push = (title: string) =>
    page.evaluate((push) => phone.push(push), { title, body: '', data: { perfil: 'vestra' } });

  await entrarPelaTela(page, member);
  const listens = () => backend.requests.some(({ path }) => path === 'Push/register/');
  await expect.poll(listens).toBe(true);
  await push('Seu exame ficou pronto');
  await notifications.click();
  await expect(exam).toBeVisible();
  await page.evaluate(() => phone.back());
  await sairPelaTela(page);
  await push('Sua cirurgia foi autorizada');

  const { origins } = await page.context().storageState({ indexedDB: true });
  const { cpf, nome, email } = member.person;
  for (const trace of [cpf, nome, email, 'exame', 'cirurgia']) {
    expect(JSON.stringify(origins)).not.toContain(trace);
  }

  await entrarSemRecarregar(page, other);
  await notifications.click();
  await expect(page.getByText('Vacina da gripe disponível').first()).toBeVisible();
  await expect(exam).toBeHidden();
  await expect(surgery).toBeHidden();
  await page.evaluate(() => phone.back());
  await sairPelaTela(page);

  await entrarSemRecarregar(page, member);
  await notifications.click();
  await expect(exam).toBeVisible();
  await expect(surgery).toBeVisible();
});

test("a request on which the session ran out is not the next member's", async ({
  page,
  backend,
}) => {
  const limit = limitSessions(backend);
  const open = (rota: string) =>
    page.evaluate((push) => phone.tapPush(push), { title: 'Vestra', body: '', data: { rota } });
  const begin = botao(page, /^Solicitar reembolso/);
  const kind = botao(page, /^Tipo de procedimento/);

  await entrarPelaTela(page, member);
  await open('/produtos/reembolsos');
  await begin.click();
  await escolher(page, 'Tipo de procedimento', 'Cirurgia');
  await expect(kind).toContainText('Cirurgia');
  const watched = () => backend.requests.some(({ path }) => path === 'Configuracao/tempo-sessao');
  await expect.poll(watched).toBe(true);
  limit(1);
  await page.evaluate(() => phone.resume());
  await expect(page).toHaveURL('/login');
  limit(600);

  await entrarSemRecarregar(page, other);
  const registered = () => backend.requests.filter(({ path }) => path === 'Push/register/');
  await expect.poll(() => registered().length).toBe(2);
  await open('/produtos/reembolsos');
  await begin.click();
  // The app must not offer to continue the request of the member before.
  await page.waitForLoadState('networkidle');
  await escolher(page, 'Tipo de procedimento', 'Terapias');
  await expect(kind).toContainText('Terapias');
});

test('a member finds their messages again after the session has run out', async ({
  page,
  backend,
}) => {
  const limit = limitSessions(backend);
  await entrarPelaTela(page, member);
  const asked = (end: string) => () => backend.requests.some(({ path }) => path === end);
  await expect.poll(asked('Push/register/')).toBe(true);
  await expect.poll(asked('Configuracao/tempo-sessao')).toBe(true);
  const push = { title: 'Seu exame ficou pronto', body: '' };
  await page.evaluate((one) => phone.push(one), push);
  limit(1);
  await page.evaluate(() => phone.resume());
  await expect(page).toHaveURL('/login');
  limit(600);

  await entrarSemRecarregar(page, member);
  await botao(page, /^Notificações/).click();
  await expect(page.getByText(push.title).first()).toBeVisible();
});

test.describe('an iPhone', () => {
  test.use({ phone: 'ios' });

  test('gets messages for the next member, too, who logs in after a start', async ({
    page,
    backend,
  }) => {
    const registered = () =>
      backend.requests.filter(({ method, path }) => method === 'PUT' && path === 'Push/register/');
    await entrarPelaTela(page, member);
    await expect.poll(() => registered().length).toBe(1);
    await sairPelaTela(page);
    await page.evaluate(() => phone.restart());
    await expect(page).toHaveURL('/login');
    await entrarSemRecarregar(page, other);
    await expect.poll(() => registered().length).toBe(2);
  });

  test('keeps no photo that its camera has laid aside for the member who left', async ({
    page,
  }) => {
    const inTemporaryFolder = (method: string, path = '') =>
      page.evaluate(
        ([method, path]) => {
          const options = { path, data: '', directory: 'TEMPORARY' };
          return Capacitor.nativePromise('Filesystem', method, options);
        },
        [method, path],
      );
    await entrarPelaTela(page, member);
    await inTemporaryFolder('writeFile', 'photo.jpg');
    await sairPelaTela(page);
    await expect.poll(() => inTemporaryFolder('readdir')).toEqual({ files: [] });
  });
});
