import 'fake-indexeddb/auto';

import { dezeviz } from '../tenants/dezeviz';
import { environment } from './app/core/config/environment';
import { lugar } from './app/core/state/ainda-aqui';

const semPagina = { ...lugar };

const { setTimeout: agendar } = globalThis;
const agendados: ReturnType<typeof agendar>[] = [];
globalThis.setTimeout = ((...pedido: Parameters<typeof agendar>) => {
  const agendado = agendar(...pedido);
  agendados.push(agendado);
  return agendado;
}) as typeof agendar;

/**
 * Every test starts with empty storage, as on a new phone, and with the insurer's app. A test for another
 * tenant assigns that tenant's object.
 */
beforeEach(() => {
  // Remove windows that an earlier test in the same document has left open. They would count as windows of this
  // test.
  document.body.replaceChildren();
  Object.assign(environment, dezeviz);
  localStorage.clear();
  sessionStorage.clear();
  // An earlier test may still be writing. It then writes to the old database.
  globalThis.indexedDB = new IDBFactory();
});

// The next test may run in the same window. It would wait forever with a faked clock, and take the page on which
// this test has placed the member for its own.
afterEach(() => {
  vi.useRealTimers();
  // A log-out that is still waiting would empty the storage of the next test.
  agendados.splice(0).forEach(clearTimeout);
  Object.assign(lugar, semPagina);
});

// The next test file may run in the same window, where this file runs again.
afterAll(() => {
  globalThis.setTimeout = agendar;
});

// The browser of these tests draws nothing, so it can't scroll either.
Element.prototype.scrollIntoView ??= () => undefined;

// The members' time zone, whatever the machine's is.
vi.stubEnv('TZ', 'America/Sao_Paulo');

// On a busy machine, tests take longer.
vi.setConfig({ testTimeout: 30_000 });
const { waitFor, waitUntil } = vi;
vi.waitFor = (attempt, options = 20_000) => waitFor(attempt, options);
vi.waitUntil = (condition, options = 20_000) => waitUntil(condition, options);
