import type { Page, Request } from '@playwright/test';

import { type Rota, existeEm } from '#core/navigation/rota';
import type { Backend } from '../../backend/backend.ts';
import { type Tenant, tenants } from '../../tenants/tenants.ts';
import { routesByArea } from '../../tools/routes.ts';
import { expect, test } from '../app.ts';
import { allExamples } from './example.ts';
import { findFaults, findStretched, openInApp } from './in-page.ts';

const examples = await allExamples();
const routes = [...(await routesByArea()).values()].flat().filter(({ redirectTo }) => !redirectTo);
const nobody = 'nobody';
/** How many pages one test opens: few enough for all workers to end at about the same time. */
const oneWalk = 50;
/**
 * High enough for whole pages, because the check leaves out the contrast of whatever lies outside the window.
 */
const phone = { width: 360, height: 3000 };
const laptop = { width: 1280, height: 800 };
/** Pages stand in the same column in every app, so that one look in a wide window is enough. */
const seenWide = new Set<string>();
/** `WALK=carteira` opens only the pages whose path matches this pattern. */
const wanted = new RegExp(process.env.WALK ?? '');

test('every example belongs to a route', () => {
  expect(routes.map(({ path }) => path)).toEqual(expect.arrayContaining(Object.keys(examples)));
});

for (const tenant of Object.keys(tenants) as Tenant[]) {
  const own = routes
    .filter((route) => existeEm(route, tenants[tenant]) && wanted.test(route.path))
    .filter(({ path }) => (examples[path]?.onlyIn ?? tenant) === tenant);
  for (const visitor of new Set(own.map(visitorOf))) {
    const theirs = own.filter((route) => visitorOf(route) === visitor);
    for (let start = 0; start < theirs.length; start += oneWalk) {
      const pages = theirs
        .slice(start, start + oneWalk)
        .sort((a, b) => Number(isLast(a)) - Number(isLast(b)));
      const wide = new Set(pages.filter(({ path }) => !seenWide.has(path)));
      for (const { path } of wide) seenWide.add(path);

      test.describe(tenant, () => {
        test.use({ tenant, viewport: phone });

        test(`${pages.length} pages from "${theirs[start].path}", seen by ${visitor || 'the first member'}`, async ({
          page,
          backend,
          entrar,
        }) => {
          test.setTimeout(90_000 + pages.length * 3000);
          if (visitor !== nobody) await entrar(visitor);
          const faults = await walk(page, backend, pages, wide);
          expect(report(tenant, faults)).toBe('');
        });
      });
    }
  }
}

function visitorOf({ path, aberta }: Rota): string {
  return examples[path]?.member ?? (aberta ? nobody : '');
}

function isLast({ path }: Rota): boolean {
  return !!examples[path]?.isLast;
}

/** Opens the pages one after another. Gives each fault once, with the paths of the pages that have it. */
async function walk(
  page: Page,
  backend: Backend,
  own: Rota[],
  wide: Set<Rota>,
): Promise<Map<string, string[]>> {
  const faults = new Map<string, string[]>();
  const network = watch(page);
  await page.addInitScript({ path: 'node_modules/axe-core/axe.min.js' });
  await page.goto('/');
  for (const [place, route] of own.entries()) {
    if (place && isLast(own[place - 1])) await page.goto('/');
    const { address, records, destinations } = openingOf(route);
    if (examples[route.path]?.comRosto) {
      const body = { data: { response: true } };
      backend.script('GET', 'biometriaFacial/check-hash', { body, times: 1 });
    }
    const isThere = () => destinations.includes(new URL(page.url()).pathname);
    // Opening a page closes the one before, which could otherwise still lead elsewhere.
    const open = () => page.evaluate(openInApp, { address, records });
    await open();
    // The page before may have led elsewhere during the first try. It has closed now: try again.
    if (!isThere()) await open();
    await network.quiet();
    const [, ...then] = destinations;
    if (then.length) {
      // Wait until the page leads on: later it would lead away from the next page. Some pages lead on only the
      // first time.
      const ledOn = page.waitForURL(({ pathname }) => then.includes(pathname), { timeout: 2000 });
      await ledOn.catch(() => undefined);
    }
    const found = await page.evaluate(findFaults);
    if (wide.has(route)) {
      await page.setViewportSize(laptop);
      found.push(...(await page.evaluate(findStretched)));
      await page.setViewportSize(phone);
    }
    found.push(...network.takeErrors());
    for (const call of backend.unanswered.splice(0)) {
      found.push(`no area of the back end answers ${call}`);
    }
    if (!isThere()) {
      const { pathname } = new URL(page.url());
      found.push(`leads to ${pathname}: say in an examples.ts what it needs, or that it does`);
    }
    for (const fault of new Set(found)) {
      faults.set(fault, [...(faults.get(fault) ?? []), `/${route.path}`]);
    }
  }
  return faults;
}

function openingOf({ path, inicio, semRegistros, desfecho }: Rota) {
  const { params = {}, query, records, leadsTo, thenLeadsTo } = examples[path] ?? {};
  const address = `/${path}`.replaceAll(/:(\w+)/g, (_, name: string) =>
    encodeURIComponent(params[name] ?? '1'),
  );
  const destination =
    leadsTo ?? (inicio ? `${address}/${inicio}` : (!records && semRegistros) || address);
  return {
    address: query ? `${address}?${new URLSearchParams(query)}` : address,
    records: { ...(desfecho && { doApp: true }), ...records },
    destinations: [destination, ...[thenLeadsTo ?? []].flat()],
  };
}

/** Collects the errors that don't show on the page, and tells when all requests have been answered. */
function watch(page: Page) {
  const open = new Set<Request>();
  const errors: string[] = [];
  let onQuiet = () => {};
  const close = (request: Request) => {
    open.delete(request);
    if (open.size === 0) onQuiet();
  };
  page.on('request', (request) => open.add(request));
  page.on('requestfinished', close);
  page.on('requestfailed', close);
  page.on('response', (response) => {
    if (response.status() < 400) return;
    errors.push(`${response.status()} for ${response.request().method()} ${response.url()}`);
  });
  page.on('console', (message) => {
    // Leave out failed requests: the `response` event above says more about them.
    if (message.type() !== 'error' || message.text().startsWith('Failed to load')) return;
    errors.push(`console: ${message.text()}`);
  });
  return {
    quiet: () => new Promise<void>((resolve) => (open.size ? (onQuiet = resolve) : resolve())),
    takeErrors: () => errors.splice(0),
  };
}

function report(tenant: Tenant, faults: Map<string, string[]>): string {
  return [...faults]
    .map(([fault, paths]) => {
      const others = paths.length > 5 ? ` and ${paths.length - 5} more` : '';
      return `${tenant} ${paths.slice(0, 5).join(', ')}${others}\n  ${fault}`;
    })
    .join('\n');
}
