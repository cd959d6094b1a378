import { type Browser, type CDPSession, type Page, chromium } from '@playwright/test';

import { startBackend } from '../backend/backend.ts';
import { members } from '../backend/members.ts';
import { type Tenant, tenants } from '../tenants/tenants.ts';
import { conhecerOApp } from '../tests/app.ts';
import { build } from './build.ts';
import { findChromium } from './chromium.mjs';
import { packageTenants } from './package.ts';
import { run } from './steps.ts';

/** What is measured, with the ratio to the empty page that it should stay under. */
const measures = {
  'first paint': { unit: 'ms', goal: 0.5 },
  login: { unit: 'ms', goal: 1.5 },
  home: { unit: 'ms', goal: 2 },
  kilobytes: { unit: 'kB', goal: 2 },
  requests: { unit: '', goal: undefined },
  'page opened': { unit: 'ms', goal: 0.9 },
  'and again': { unit: 'ms', goal: 0.6 },
  memory: { unit: 'MB', goal: 2 },
} satisfies Record<string, { unit: string; goal?: number }>;

type Measure = keyof typeof measures;
type Result = Record<Measure, number>;

interface App {
  name: string;
  url: string;
  /** The empty page has none. */
  tenant?: Tenant;
}

const rounds = Number(process.argv[2] ?? 5);
const timesThereAndBack = 12;

await compile();
const apps = await serveApps();
const browser = await chromium.launch({ executablePath: findChromium() });
const results = new Map(apps.map((app): [App, Result[]] => [app, []]));
// The first round only warms up the servers. The apps take turns, so that all meet the same machine.
for (let round = 0; round <= rounds; round++) {
  for (const app of apps) {
    const result = await measure(browser, app);
    if (round > 0) results.get(app)?.push(result);
  }
  if (process.stderr.isTTY) process.stderr.write(`\r${round} of ${rounds} rounds `);
}
await browser.close();
print(results);
process.exit();

async function compile(): Promise<void> {
  const [app, empty] = await Promise.all([build(), run(['ng', 'run', 'app:empty-page'])]);
  if (!app.ok) throw new Error(app.output);
  if (empty.code) throw new Error(empty.output);
  packageTenants('dist/measured');
}

async function serveApps(): Promise<App[]> {
  const serve = async (tenant: Tenant, app: string) =>
    (await startBackend({ tenant, app, phone: false })).url;
  return [
    { name: 'empty page', url: await serve('dezeviz', 'dist/empty-page') },
    ...(await Promise.all(
      (Object.keys(tenants) as Tenant[]).map(async (tenant) => ({
        name: tenant,
        url: await serve(tenant, `dist/measured/${tenant}`),
        tenant,
      })),
    )),
  ];
}

async function measure(browser: Browser, app: App): Promise<Result> {
  const context = await browser.newContext({
    viewport: { width: 360, height: 740 },
    baseURL: app.url,
    locale: 'pt-BR',
    timezoneId: 'America/Sao_Paulo',
  });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const traffic = await countTraffic(devtools);
  await page.addInitScript(installShownPage);

  await page.goto('/', { waitUntil: 'commit' });
  const login = await timeUntilUsable(page, app.tenant ? 'form input' : 'ion-content');
  const home = app.tenant ? login + (await logIn(page, app.tenant)) : login;
  const { bytes, requests } = traffic();

  const name = app.tenant ? /^Notificações/ : 'Second';
  const way = page.getByRole('link', { name }).or(page.getByRole('button', { name }));
  const openings: number[] = [];
  for (let time = 0; time < timesThereAndBack && (await way.count()); time++) {
    openings.push(await way.evaluate(openAndGoBack));
  }
  const firstPaint = await page.evaluate(
    () => performance.getEntriesByName('first-paint')[0].startTime,
  );
  const memory = openings.length ? await usedMemory(devtools) : NaN;
  await context.close();
  return {
    'first paint': firstPaint,
    login,
    home,
    kilobytes: bytes / 1000,
    requests,
    'page opened': openings[0],
    'and again': median(openings.slice(1)),
    memory: memory / 1e6,
  };
}

async function countTraffic(devtools: CDPSession) {
  let [bytes, requests] = [0, 0];
  devtools.on('Network.requestWillBeSent', () => requests++);
  devtools.on('Network.loadingFinished', ({ encodedDataLength }) => (bytes += encodedDataLength));
  await devtools.send('Network.enable');
  return () => ({ bytes, requests });
}

async function timeUntilUsable(page: Page, part: string): Promise<number> {
  const time = await page.waitForFunction(
    (selector) => shownPage()?.querySelector(selector) && performance.now(),
    part,
  );
  return Number(await time.jsonValue());
}

/** From the tap to the home with its content, for a member who needs no showing around. */
async function logIn(page: Page, tenant: Tenant): Promise<number> {
  await page.evaluate(conhecerOApp, [
    'ORBEL_PRIMEIRO_ACESSO_CHAVE',
    'TOUR_GUIADO_PRIMEIRO_ACESSO_CHAVE',
  ]);
  const [{ login, password }] = members(tenant);
  await page.getByRole('textbox', { name: 'CPF' }).fill(login);
  await page.getByRole('textbox', { name: 'Senha' }).fill(password);
  const button = page.getByRole('button', { name: 'Entrar', exact: true });
  return button.evaluate(async (button: HTMLElement) => {
    const start = performance.now();
    button.click();
    await until(() => location.pathname.endsWith('/home') && shownPage());
    return performance.now() - start;
  });
}

async function usedMemory(devtools: CDPSession): Promise<number> {
  await devtools.send('HeapProfiler.collectGarbage');
  return (await devtools.send('Runtime.getHeapUsage')).usedSize;
}

declare global {
  /** The one page on the screen, once it is whole: no second one moves, and nothing in it loads. */
  var shownPage: () => Element | undefined;
  var until: (condition: () => unknown) => Promise<void>;
}

/** Runs in the page, as does the next one. */
function installShownPage(): void {
  const hidden = '.ion-page-hidden, .ion-page-invisible';
  const loading = 'app-carregando, ion-spinner, ion-skeleton-text';
  globalThis.until = async (condition) => {
    const end = performance.now() + 30_000;
    while (!condition()) {
      if (performance.now() > end) throw new Error(`${location.pathname}: ${condition} in vain`);
      await new Promise(requestAnimationFrame);
    }
  };
  globalThis.shownPage = () => {
    const pages = [...document.querySelectorAll('.ion-page:not(:has(.ion-page))')].filter(
      (page) => !page.closest(hidden),
    );
    if (pages.length !== 1) return undefined;
    const waits = [...pages[0].querySelectorAll(loading)].some((part) => part.checkVisibility());
    return waits ? undefined : pages[0];
  };
}

async function openAndGoBack(way: HTMLElement): Promise<number> {
  const home = shownPage();
  const start = performance.now();
  way.click();
  await until(() => shownPage() && shownPage() !== home);
  const time = performance.now() - start;
  history.back();
  await until(() => shownPage() === home);
  return time;
}

function median(values: number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
}

function print(results: Map<App, Result[]>): void {
  const names = Object.keys(measures) as Measure[];
  // The best round is the one that other programs disturbed least.
  const best = [...results].map(([app, list]): [App, Result] => [
    app,
    Object.fromEntries(
      names.map((name) => [name, Math.min(...list.map((r) => r[name]))]),
    ) as Result,
  ]);
  const [[, empty]] = best;
  console.log('\nRatio to the empty page (and the figure itself); ! where the goal is missed\n');
  const row = (name: string, cells: string[]) =>
    console.log(name.padEnd(13) + cells.map((cell) => cell.padStart(18)).join(''));
  row('', [...best.map(([{ name }]) => name), 'goal']);
  for (const name of names) {
    const { unit, goal } = measures[name] as { unit: string; goal?: number };
    const cells = best.map(([{ tenant }, result]) => {
      if (!result[name]) return 'none yet';
      const figure = `${result[name].toFixed(unit === 'MB' ? 1 : 0)} ${unit}`.trim();
      if (!tenant) return figure;
      const ratio = result[name] / empty[name];
      return `${goal && ratio > goal ? '! ' : ''}${ratio.toFixed(2)} (${figure})`;
    });
    row(name, [...cells, goal ? String(goal) : '']);
  }
}
