import { setTimeout } from 'node:timers/promises';

import { type Browser, chromium } from '@playwright/test';

import { startBackend } from '../backend/backend.ts';
import { members } from '../backend/members.ts';
import { type Tenant, tenants } from '../tenants/tenants.ts';
import { conhecerOApp } from '../tests/app.ts';
import { build } from './build.ts';
import { findChromium } from './chromium.mjs';
import { packageTenants } from './package.ts';
import { run } from './steps.ts';
import { type UnwatchedPage, openUnwatchedPage } from './unwatched-page.ts';

/** What is measured, with the ratio to the empty page that it should stay under. */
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

async function measure(browser: Browser, { url, tenant }: App): Promise<Result> {
  const page = await openUnwatchedPage(browser);
  await page.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await page.send('Page.enable');
  await page.send('Page.addScriptToEvaluateOnNewDocument', { source: `(${installHelpers})()` });

  await page.send('Page.navigate', { url });
  const login = await page.run(waitForPage, tenant ? 'form input' : 'ion-content');
  let home = login;
  if (tenant) {
    // Whoever needs no showing around.
    await page.run(conhecerOApp, [
      'ORBEL_PRIMEIRO_ACESSO_CHAVE',
      'TOUR_GUIADO_PRIMEIRO_ACESSO_CHAVE',
      ...(tenant === 'faculdadevestra' ? ['jaAcessouBemEstar'] : []),
    ]);
    const [{ login: cpf, password }] = members(tenant);
    home += await page.run(logIn, cpf, password);
  }
  const loaded = await page.run(countLoaded);
  const filled = tenant ? home + (await page.run(waitForContent)) : home;
  // Nobody taps before having read a line.
  await setTimeout(3000);

  const way = tenant ? 'button[aria-label^="Notificações"]' : 'a';
  const openings: number[] = [];
  for (let time = 0; time < timesThereAndBack; time++)
    openings.push(await page.run(openAndGoBack, way));
  const paint = await page.run(firstPaint);
  const memory = await usedMemory(page);
  await page.close();
  return {
    ...loaded,
    'first paint': paint,
    login,
    home,
    'home filled': filled,
    'page opened': openings[0],
    'and again': median(openings.slice(1)),
    memory: memory / 1e6,
  };
}

async function usedMemory(page: UnwatchedPage): Promise<number> {
  await page.send('HeapProfiler.collectGarbage');
  const { usedSize } = (await page.send('Runtime.getHeapUsage')) as { usedSize: number };
  return usedSize;
}

declare global {
  /** The page on the screen, once it is whole: no second one moves, and nothing in it loads. */
  var shownPage: () => Element | undefined;
  var until: (condition: () => unknown) => Promise<void>;
  /** When the last page that was waited for stood. */
  var arrival: number;
}

/** Runs in the page, as do the next ones. */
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

/** From the tap to the home on the screen. */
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
