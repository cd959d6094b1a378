import type { Page } from '@playwright/test';

import type { Backend } from '../../backend/backend.ts';
import { members } from '../../backend/members.ts';
import { entrarPelaTela, entrarSemRecarregar, expect, test } from '../app.ts';
import { card, search } from '../guides/insurer/steps.ts';
import {
  botao,
  diaLivre,
  enviados,
  escolher,
  janela,
  responder,
  segurar,
  texto,
  tocar,
} from '../steps.ts';

test.use({ phone: 'android', tenant: 'singular' });
test.beforeEach(({ page }) => page.clock.install());

const switches = 'Configuracao/configuracao-aplicativo-cms';
const on = (...chaves: string[]) => ({
  body: { data: chaves.map((chave) => ({ chave, valor: 'true' })) },
});

/** The member leaves the app, and comes back after so many minutes. */
async function away(page: Page, minutes: number): Promise<void> {
  await page.evaluate(() => phone.pause());
  await page.clock.fastForward(minutes * 60_000);
  await page.evaluate(() => phone.resume());
}

const asked = (backend: Backend, end: string) =>
  backend.requests.filter(({ path }) => path.endsWith(end)).length;

const pages = [
  ['singular', '/orbel/home', 'Notificacao/notificacoes'],
  ['singular', '/produtos/autorizacoes/saudeSingular', 'vestra/autorizacoes'],
  ['singular', '/zad-iziro/lifestyle-estresse', 'pontuacoes-saude'],
  ['singular', '/zad-iziro/detalhes-body-valores', '/peso'],
  ['dezeviz', '/orbel/home', 'Notificacao/notificacoes'],
  ['dezeviz', '/produtos/saude-seguradora-agendamentos', 'agendamentos'],
] as const;

for (const [tenant, address, path] of pages) {
  test.describe(`${tenant} ${address}`, () => {
    test.use({ tenant });
    test('is asked for anew after minutes away from the app', async ({ page, backend, entrar }) => {
      await entrar();
      await page.goto(address);
      const reads = () =>
        backend.requests.filter((request) =>
          request.path.toLowerCase().includes(path.toLowerCase()),
        ).length;
      await expect.poll(reads).toBeGreaterThan(0);
      await page.waitForLoadState('networkidle');
      const before = reads();
      await away(page, 0.5);
      await page.waitForLoadState('networkidle');
      expect(reads()).toBe(before);

      await away(page, 10);
      await expect.poll(reads).toBeGreaterThan(before);
    });
  });
}

/** These functions run in the page: it is the page's clock that counts. */
const lastYear = () => String(new Date().getFullYear() - 1);
const lastMonth = () => {
  const day = new Date();
  day.setDate(0);
  const name = day.toLocaleDateString('pt-BR', { month: 'long' });
  return `${name[0].toUpperCase()}${name.slice(1)}/${day.getFullYear()}`;
};
const months = 'Selecione um período';
const statements = [
  ['singular', '/professional/extrato-inss', lastMonth, 31, months],
  ['singular', '/professional/extrato-producao-medica', lastMonth, 31, months],
  ['dezeviz', '/produtos/relatorio-informe-rendimento/previdencia', lastYear, 366],
] as const;

for (const [tenant, address, last, days, ...taps] of statements) {
  test.describe(`${tenant} ${address}`, () => {
    test.use({ tenant });
    test('offers the time that has ended while it lay open', async ({ page, entrar }) => {
      await entrar(tenant === 'singular' ? 'médica' : '');
      await page.goto(address);
      const chosen = botao(page, new RegExp(`${await page.evaluate(last)}$`)).first();
      await expect(chosen).toBeVisible();
      await away(page, 60 * 24 * days);
      await chosen.click();
      await tocar(page, ...taps);
      await expect(page.getByText(await page.evaluate(last), { exact: true })).toBeVisible();
    });
  });
}

test('the way into a video consultation comes with its hour, to the page that lies open', async ({
  page,
  backend,
  entrar,
}) => {
  const api = 'produto/vestra/agendamento';
  const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();
  const answer = (situacao: string, situacaoDescricao: string, dataHoraInicio: string) => {
    const data = {
      ...{ agendamentoId: '48212', tipo: 'NaoPresencial', especialidadeDescricao: 'Dermatologia' },
      ...{ situacao, situacaoDescricao, dataHoraInicio },
    };
    backend.script('GET', `${api}/48212`, { body: { data } });
    backend.script('POST', `${api}/atendimentos`, { body: { data: [data] } });
  };
  const start = botao(page, 'Iniciar Atendimento');
  await entrar();
  answer('1', 'Agendado', inMinutes(5));
  await page.goto('/produtos/saude-singular-teleconsulta');
  const row = page.getByRole('button', { name: /^Dermatologia/ });
  await expect(row).toContainText('Agendado');
  await row.click();
  await expect(botao(page, 'Cancelar Agendamento')).toBeVisible();
  await expect(start).toBeHidden();

  answer('6', 'Sala aberta', inMinutes(5));
  await page.clock.fastForward(15_000);
  await expect(start).toBeVisible();

  // Days before the consultation, the page doesn't ask the back end by itself. When a push message says that it
  // has begun, the page does.
  answer('1', 'Agendado', inMinutes(5000));
  await page.reload();
  await expect(botao(page, 'Cancelar Agendamento')).toBeVisible();
  answer('6', 'Sala aberta', inMinutes(5000));
  await page.clock.fastForward(60_000);
  await expect(start).toBeHidden();
  const rota = new URL(page.url()).pathname + new URL(page.url()).search;
  await page.evaluate(
    (rota) => phone.tapPush({ title: 'Sua consulta começou', body: '', data: { rota } }),
    rota,
  );
  await expect(start).toBeVisible();
});

test('a request stays for the person it was begun for when its session ends', async ({
  page,
  backend,
}) => {
  const limit = (timer: number) =>
    backend.script('GET', 'Configuracao/tempo-sessao', { body: { data: { timer } } });
  backend.script('GET', switches, on('habilitarTempoSessao'));
  limit(600);
  const [member] = members('singular');
  await entrarPelaTela(page, member);
  await page.evaluate((push) => phone.tapPush(push), {
    ...{ title: 'Vestra', body: '', data: { rota: '/produtos/autorizacoes-solicitar' } },
  });
  await tocar(page, 'Trocar');
  await page.getByText(/Lúcia/).last().click();
  await expect(texto(page, /Lúcia/)).toBeVisible();
  limit(1);
  await page.evaluate(() => phone.resume());
  await expect(page).toHaveURL('/login');
  limit(600);

  await entrarSemRecarregar(page, member);
  await expect(page).toHaveURL(/autorizacoes-solicitar/);
  await expect(texto(page, /Lúcia/)).toBeVisible();
});

test('who must renew the app hears of it also when the session is over at the same return', async ({
  page,
  backend,
}) => {
  const limit = (timer: number) =>
    backend.script('GET', 'Configuracao/tempo-sessao', { body: { data: { timer } } });
  backend.script('GET', switches, on('habilitarTempoSessao'));
  limit(600);
  await entrarPelaTela(page, members('singular')[0]);
  limit(1);
  const data = { versaoMinima: 99_999, tituloAtualizacaoObrigatoria: 'Atualize o aplicativo' };
  backend.script('GET', 'Configuracao/controle-versao', { body: { data } });
  await away(page, 5);
  await expect(page).toHaveURL('/login');
  // For a second after the end of a session, the app closes windows that were still opening for the member.
  await page.clock.runFor(1500);
  await expect(botao(janela(page), 'Atualizar agora')).toBeVisible();
});

test('a network that wakes late takes nobody offline', async ({ page, backend }) => {
  backend.script('GET', switches, on('habilitarModoOffline'));
  await entrarPelaTela(page, members('singular')[0]);
  await expect(page).toHaveURL('/orbel/home');
  await page.waitForLoadState('networkidle');
  const gone = { status: 503 };
  backend.script('POST', 'Login/refresh-token', gone);
  backend.script('GET', 'cms/secoes', gone);
  await away(page, 12 * 60);
  await expect.poll(() => asked(backend, 'Login/refresh-token')).toBeGreaterThan(0);
  await page.waitForLoadState('networkidle');
  await expect(page).toHaveURL('/orbel/home');
});

test('the agenda of a cooperative goes on with the month in which the member comes back', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  await page.goto('/produtos/saude-singular-teleconsulta');
  await tocar(page, 'Solicitar consulta', /^Presencial/);
  await escolher(page, 'Especialidade', 'Ortopedia e Traumatologia');
  await expect(texto(page, 'Nova consulta')).toBeVisible();
  await tocar(page, 'Próximo');
  await page.getByRole('checkbox', { name: /Pinheiros/ }).click();
  await tocar(page, 'Próximo');
  await expect(texto(page, 'Prefere algum profissional?')).toBeVisible();
  await tocar(page, 'Próximo', /^Datas disponíveis/);
  await diaLivre(page).click();
  await responder(page, 'Selecionar');
  await page.getByRole('radio').first().check();
  await tocar(page, 'Finalizar');
  await expect(texto(page, 'Confirme os Dados')).toBeVisible();
  await away(page, 60 * 24 * 40);
  await tocar(page, 'Sim, quero continuar');
  await expect(texto(page, 'Este horário já passou.')).toBeVisible();
  await responder(page, 'OK');
  await tocar(page, 'Não, desejo retornar');
  await expect(botao(page, 'Datas disponíveis Selecione a data')).toBeVisible();
  expect(enviados(backend, 'criar-atendimento')).toEqual([]);
});

test('a doctor at once is asked for the hour in which the member confirms it', async ({
  page,
  backend,
  entrar,
}) => {
  await entrar();
  await page.goto('/produtos/saude-singular-teleconsulta');
  await tocar(page, 'Solicitar consulta', /^Não Presencial/, 'Li e aceito', /^Imediato/);
  await escolher(page, 'Especialidade', 'Clínica Médica');
  await tocar(page, 'Próximo');
  await expect(texto(page, 'Confirme os Dados')).toBeVisible();
  await away(page, 60 * 12);
  const agora = await page.evaluate(() => Date.now());
  await tocar(page, 'Sim, quero continuar');
  await expect.poll(() => enviados(backend, 'criar-atendimento')).toHaveLength(1);
  const [{ dataHoraInicio }] = enviados(backend, 'criar-atendimento') as [
    { dataHoraInicio: string },
  ];
  expect(Date.parse(dataHoraInicio)).toBeGreaterThan(agora - 60_000);
});

test.describe('a booking', () => {
  test.use({ tenant: 'dezeviz' });

  test('with a provider of the guide goes back to the days when its time has gone by', async ({
    page,
    backend,
    entrar,
  }) => {
    await entrar();
    await page.goto('/produtos/saude-seguradora-agendamentos');
    await search(page, 'Consultórios e clínicas', 'Cardiologia');
    await botao(card(page, 'Ricardo Menezes'), 'Agendar online').click();
    await tocar(page, /Davi/);
    await page.getByRole('radio', { name: 'Presencial' }).check();
    await diaLivre(page).click();
    await tocar(page, 'Próximo', /^\d\d:\d\d$/, 'Próximo');
    await away(page, 60 * 24 * 40);
    await tocar(page, 'Confirmar agendamento');
    await expect(texto(page, 'Este horário já passou.')).toBeVisible();
    await responder(page, 'Fechar');
    await expect(page.getByRole('grid')).toBeVisible();
    expect(enviados(backend, 'saude/agendamentos')).toEqual([]);
  });

  test('keeps what is chosen when the times cannot be loaded anew', async ({
    page,
    backend,
    entrar,
  }) => {
    const time = page.getByRole('button', { name: /^\d\d:\d\d$/ }).first();
    const api = 'Produto/dezeviz/saude/agendamentos/profissionais';
    const failure = { status: 500 };
    const comeBack = async () => {
      await time.click();
      await away(page, 10);
      await expect(texto(page, /Não foi possível atualizar esta página agora/)).toBeInViewport();
      await expect(time).toHaveAttribute('aria-pressed', 'true');
    };
    await entrar();
    await page.goto('/produtos/saude-seguradora-agendamentos');
    await tocar(page, 'Agendar atendimento', 'Coleta de exames domiciliar');
    await page.locator('custom-input', { hasText: 'CEP' }).getByRole('button').first().click();
    await page.locator('gmsv2-input-busca input').fill('01304-001');
    await tocar(page, /Rua Augusta/);
    await page.getByRole('textbox', { name: 'Número' }).fill('1500');
    await tocar(page, 'Próximo');
    await diaLivre(page).click();
    backend.script('POST', `${api}/detalhes`, failure);
    await comeBack();

    await page.goto('/produtos/saude-seguradora-agendamentos');
    await search(page, 'Consultórios e clínicas', 'Cardiologia');
    await botao(card(page, 'Ricardo Menezes'), 'Agendar online').click();
    await tocar(page, /Davi/);
    await page.getByRole('radio', { name: 'Presencial' }).check();
    await diaLivre(page).click();
    await tocar(page, 'Próximo');
    backend.script('POST', `${api}/reagendamento`, failure);
    await comeBack();
  });

  for (const [when, status] of [
    ['the line is dead', 503],
    ['only the renewal of the session fails', 401],
  ] as const) {
    test(`stays in its list when ${when}, also after the session has run out`, async ({
      page,
      backend,
      entrar,
    }) => {
      await entrar();
      await page.goto('/produtos/saude-seguradora-agendamentos');
      await expect(texto(page, 'Cardiologia')).toBeVisible();
      await page.waitForLoadState('networkidle');
      backend.script('POST', 'Login/refresh-token', { status: 503 });
      backend.script('GET', 'Produto/dezeviz/saude/agendamentos', { status });
      const release = await segurar(page, '**/refresh-token');
      const renewal = page.waitForRequest('**/refresh-token');
      await away(page, 12 * 60);
      await renewal;
      await page.clock.fastForward(12_000);
      release();
      await expect(texto(page, /Não foi possível atualizar esta página agora/)).toBeVisible();
      await expect(texto(page, 'Cardiologia')).toBeVisible();
    });
  }

  test('can be changed no more once its time has come, also in a list or page that lies open', async ({
    page,
    entrar,
  }) => {
    await entrar();
    await page.goto('/produtos/saude-seguradora-agendamentos');
    const options = botao(page, 'Opções de Cardiologia');
    await expect(options).toBeVisible();
    await page.clock.fastForward(8 * 86_400_000);
    await expect(options).toBeHidden();
    await tocar(page, 'Dermatologia');
    await expect(botao(page, 'Confirmar presença')).toBeVisible();
    await page.clock.fastForward(14 * 86_400_000);
    await expect(botao(page, 'Confirmar presença')).toBeHidden();
  });

  test('takes no time that has gone by while the app was away', async ({
    page,
    backend,
    entrar,
  }) => {
    const inDays = (days: number) => 60 * 24 * days;
    const time = page.getByRole('button', { name: /^\d\d:\d\d$/ });
    await entrar();
    await page.goto('/produtos/saude-seguradora-agendamentos');
    await tocar(page, 'Cardiologia', 'Reagendar');
    await time.first().click();
    const day = page.locator('horizontal-calendar').getByRole('button').nth(1);
    const first = await day.textContent();
    await tocar(page, 'Confirmar Agendamento');
    await expect(texto(page, 'No lugar de')).toBeVisible();
    await away(page, inDays(8));
    await tocar(page, 'Confirmar');
    await expect(texto(page, 'Este horário já passou.')).toBeVisible();
    expect(enviados(backend, 'saude/agendamentos')).toEqual([]);

    await tocar(page, 'Fechar');
    await page.evaluate(() => phone.back());
    await expect(time.first()).toBeVisible();
    await expect(day).not.toHaveText(first ?? '');
  });
});
