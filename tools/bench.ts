import { setTimeout } from 'node:timers/promises';

import { type Browser, chromium } from '@playwright/test';

import { startBackend } from '../backend/backend.ts';
import { members } from '../backend/members.ts';
import { type Tenant, tenants } from '../tenants/tenants.ts';
import { conhecerOApp } from '../tests/app.ts';
import { build } from './build.ts';
import { findChromium } from './chromium.mjs';
import { configuration, packageApp } from './package.ts';
import { run } from './steps.ts';
import { type UnwatchedPage, openUnwatchedPage } from './unwatched-page.ts';

/**
 * What is measured, and how many times the value of the empty page it may reach. The two "slow" measures, of an
 * old phone in a busy network, have no empty page to compare with: their goal is a time.
 */
const measures = {
  'first paint': { unit: 'ms', goal: 0.5 },
  login: { unit: 'ms', goal: 1.5 },
  home: { unit: 'ms', goal: 2 },
  'home filled': { unit: 'ms', goal: undefined },
  kilobytes: { unit: 'kB', goal: 2 },
  requests: { unit: '', goal: undefined },
  'page opened': { unit: 'ms', goal: 0.9 },
  'and again': { unit: 'ms', goal: 0.6 },
  memory: { unit: 'MB', goal: 3 },
  'slow: card': { unit: 'ms', limit: 1500 },
  'slow: filled': { unit: 'ms', limit: 3000 },
} satisfies Record<string, { unit: string; goal?: number; limit?: number }>;

type Measure = keyof typeof measures;
type Result = Partial<Record<Measure, number>>;

interface App {
  name: string;
  url: string;
  /** Missing for the empty page. */
  tenant?: Tenant;
}

const rounds = Number(process.argv[2] ?? 5);
const timesThereAndBack = 12;
/** 400 ms until an answer begins, and 1 Mbit/s. */
const slowLine = {
  offline: false,
  latency: 400,
  downloadThroughput: 125_000,
  uploadThroughput: 125_000,
};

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
}

async function serveApps(): Promise<App[]> {
  const serve = async (tenant: Tenant, app: string) =>
    (await startBackend({ tenant, app, phone: false })).url;
  return [
    { name: 'empty page', url: await serve('dezeviz', 'dist/empty-page') },
    ...(await Promise.all(
      (Object.keys(tenants) as Tenant[]).map(async (tenant) => {
        const folder = `dist/measured/${tenant}`;
        const url = await serve(tenant, folder);
        // Without this the college's home opens an invitation to the wellness area.
        const uninvited = tenant === 'faculdadevestra' && { rn_tembemestar: 'false' as const };
        packageApp({ ...configuration(tenant), apiUrl: `${url}/api/`, ...uninvited }, folder);
        return { name: tenant, url, tenant };
      }),
    )),
  ];
}

async function measure(browser: Browser, app: App): Promise<Result> {
  const { url, tenant } = app;
  const page = await openPage(browser);
  await page.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  await page.send('Page.navigate', { url });
  const login = await page.run(waitForPage, tenant ? 'form input' : 'ion-content');
  const home = login + (tenant ? await enter(page, tenant) : 0);
  const loaded = await page.run(countLoaded);
  const filled = tenant ? home + (await page.run(waitForContent)) : home;
  // Wait as a member would: nobody taps before reading a line.
  await setTimeout(3000);

  const way = tenant ? 'button[aria-label^="Notificações"]' : 'a';
  // Hold back the answers: each app asks the back end for something else there, and the page must open without
  // them.
  await page.send('Fetch.enable', { patterns: [{ urlPattern: '*/api/*' }] });
  const opened = await page.run(openAndGoBack, way);
  await page.send('Fetch.disable');
  const again: number[] = [];
  for (let time = 1; time < timesThereAndBack; time++)
    again.push(await page.run(openAndGoBack, way));
  const paint = await page.run(firstPaint);
  const memory = await usedMemory(page);
  await page.close();
  return {
    ...loaded,
    ...(tenant && (await measureStart(browser, url, tenant))),
    'first paint': paint,
    login,
    home,
    'home filled': filled,
    'page opened': opened,
    'and again': median(again),
    memory: memory / 1e6,
  };
}

/**
 * Measures a start as on a phone: the app is installed, the member has a session, and the back end is on
 * another origin.
 */
async function measureStart(
  browser: Browser,
  url: string,
  tenant: Tenant,
): Promise<Partial<Result>> {
  const page = await openPage(browser);
  const elsewhere = url.replace('localhost', '127.0.0.1');
  await page.send('Page.navigate', { url: elsewhere });
  await page.run(waitForPage, 'form input');
  await enter(page, tenant);
  await page.run(waitForContent);
  // Wait until the browser has written the home's data and scripts to disk: the next start reads them from
  // there.
  await setTimeout(3000);
  await page.send('Page.navigate', { url: elsewhere });
  await page.run(waitForContent);
  await setTimeout(3000);

  await page.send('Emulation.setCPUThrottlingRate', { rate: 6 });
  await page.send('Network.enable');
  await page.send('Network.emulateNetworkConditions', slowLine);
  await page.send('Page.navigate', { url: elsewhere });
  // The college has no card.
  const card = tenant === 'faculdadevestra' ? NaN : await page.run(waitForCard);
  await page.run(waitForContent);
  const filled = await page.run(() => performance.now());
  const start = await page.run(startPageLoaded);
  await page.close();
  return { 'slow: card': card - start, 'slow: filled': filled - start };
}

async function openPage(browser: Browser): Promise<UnwatchedPage> {
  const page = await openUnwatchedPage(browser);
  await page.send('Page.enable');
  await page.send('Page.addScriptToEvaluateOnNewDocument', { source: `(${installHelpers})()` });
  return page;
}

/** Returns the time from the tap to the home. */
async function enter(page: UnwatchedPage, tenant: Tenant): Promise<number> {
  // Mark the tours as seen, or they cover the home.
  await page.run(conhecerOApp, [
    'ORBEL_PRIMEIRO_ACESSO_CHAVE',
    'TOUR_GUIADO_PRIMEIRO_ACESSO_CHAVE',
  ]);
  const [{ login, password }] = members(tenant);
  return page.run(logIn, login, password);
}

async function usedMemory(page: UnwatchedPage): Promise<number> {
  await page.send('HeapProfiler.collectGarbage');
  const { usedSize } = (await page.send('Runtime.getHeapUsage')) as { usedSize: number };
  return usedSize;
}

declare global {
  /** The page on the screen, once it is complete: no transition runs, and nothing in it is loading. */
  var shownPage: () => Element | undefined;
  var until: (condition: () => unknown) => Promise<void>;
  /** When the last page that `until` waited for was complete. */
  var arrival: number;
}

/** Runs in the page, like the functions below. */
function installHelpers(): void {
  const hidden = '.ion-page-hidden, .ion-page-invisible';
  const loading = 'app-carregando, ion-spinner, ion-skeleton-text';
  globalThis.until = async (condition) => {
    const end = performance.now() + 60_000;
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

async function waitForPage(part: string): Promise<number> {
  await until(() => shownPage()?.querySelector(part));
  return (globalThis.arrival = performance.now());
}

/** Returns the time from the tap on the button to the complete home. */
async function logIn(cpf: string, password: string): Promise<number> {
  const form = document.querySelector('form') as HTMLFormElement;
  for (const [place, text] of [cpf, password].entries()) {
    const field = form.querySelectorAll('input')[place];
    field.value = text;
    field.dispatchEvent(new Event('input', { bubbles: true }));
  }
  const start = performance.now();
  form.requestSubmit();
  await until(() => location.pathname.endsWith('/home') && shownPage());
  globalThis.arrival = performance.now();
  return arrival - start;
}

/** Waits until the home has all its answers: the member's cards, and the ways into the services. */
async function waitForContent(): Promise<number> {
  const start = performance.now();
  await until(() => {
    const home = shownPage();
    const waits = [...(home?.querySelectorAll('app-lugar-dos-cartoes, .is-loading') ?? [])];
    return home?.querySelector('.ui-tile') && !waits.some((part) => part.checkVisibility());
  });
  return performance.now() - start;
}

/** Waits for the member's card on the home, or for the tile that leads to it. */
async function waitForCard(): Promise<number> {
  await until(() => document.querySelector('.ui-member, .ui-tile.is-card')?.checkVisibility());
  return performance.now();
}

/** An installed app has the start page on the phone: its loading time is subtracted. */
function startPageLoaded(): number {
  return (performance.getEntriesByType('navigation')[0] as PerformanceNavigationTiming).responseEnd;
}

function countLoaded() {
  const files = performance
    .getEntries()
    .filter((entry) => entry instanceof PerformanceResourceTiming)
    .filter(({ responseEnd }) => responseEnd <= arrival);
  const bytes = files.reduce((sum, { transferSize }) => sum + transferSize, 0);
  return { kilobytes: bytes / 1000, requests: files.length };
}

function firstPaint(): number {
  return performance.getEntriesByName('first-paint')[0].startTime;
}

async function openAndGoBack(way: string): Promise<number> {
  await until(() => shownPage()?.querySelector(way));
  const home = shownPage();
  const link = home?.querySelector(way) as HTMLElement;
  const start = performance.now();
  link.click();
  // Don't use `shownPage` for the home: checking whether something still loads there would cost time that
  // members don't lose.
  await until(() => home?.closest('.ion-page-hidden') && shownPage());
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
  // Take the best round: other programs disturbed it least.
  const best = [...results].map(([app, list]): [App, Result] => [
    app,
    Object.fromEntries(names.map((name) => [name, Math.min(...list.map((r) => r[name] ?? NaN))])),
  ]);
  const [[, empty]] = best;
  console.log('\nRatio to the empty page (and the figure itself); ! where the goal is missed\n');
  const row = (name: string, cells: string[]) =>
    console.log(name.padEnd(13) + cells.map((cell) => cell.padStart(18)).join(''));
  row('', [...best.map(([{ name }]) => name), 'goal']);
  for (const name of names) {
    const { unit, goal, limit }: { unit: string; goal?: number; limit?: number } = measures[name];
    const cells = best.map(([{ tenant }, { [name]: value }]) => {
      if (!value) return '-';
      const figure = `${value.toFixed(unit === 'MB' ? 1 : 0)} ${unit}`.trim();
      if (!tenant) return figure;
      if (limit) return `${value > limit ? '! ' : ''}${figure}`;
      const ratio = value / (empty[name] ?? NaN);
      return `${goal && ratio > goal ? '! ' : ''}${ratio.toFixed(2)} (${figure})`;
    });
    row(name, [...cells, limit ? `${limit} ${unit}` : String(goal ?? '')]);
  }
}
