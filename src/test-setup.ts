import 'fake-indexeddb/auto';

import { dezeviz } from '../tenants/dezeviz';
import { environment } from './app/core/config/environment';

/**
 * Every test starts on a new phone with the insurer's app; one for another tenant assigns that
 * tenant's object.
 */
beforeEach(() => {
  // Windows that an earlier test has left open, in the same document, would count as this one's.
  document.body.replaceChildren();
  Object.assign(environment, dezeviz);
  localStorage.clear();
  sessionStorage.clear();
  // What an earlier test still writes goes to the old one.
  globalThis.indexedDB = new IDBFactory();
});

// The next test may run in the same window, where it would wait for a clock that stands still.
afterEach(() => {
  vi.useRealTimers();
});

// The browser of these tests draws nothing, so it can't scroll either.
Element.prototype.scrollIntoView ??= () => undefined;

// The members' time zone, whatever the machine's is.
vi.stubEnv('TZ', 'America/Sao_Paulo');

// Machines are busy at times.
vi.setConfig({ testTimeout: 30_000 });
const { waitFor, waitUntil } = vi;
vi.waitFor = (attempt, options = 20_000) => waitFor(attempt, options);
vi.waitUntil = (condition, options = 20_000) => waitUntil(condition, options);
