import { mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

interface Session {
  local: Record<string, string>;
  /** The entries of each database's one store. */
  databases: Record<string, { store: string; entries: [key: string, value: unknown][] }>;
}

/*
 * What a log-in stores on the phone. It is kept in files, so that each member logs in only once for all tests
 * of a run. Each worker's back end has its own URL, so the files name `anyHost` instead.
 */
const folder = 'dist/tested/sessions';
const anyHost = 'http://any-worker';

export function keepSession(key: string, host: string, session: Session): void {
  const file = fileOf(key);
  const unfinished = `${file}.${process.pid}`;
  writeFileSync(unfinished, JSON.stringify(session).replaceAll(host, anyHost));
  renameSync(unfinished, file);
}

export function keptSession(key: string, host: string): Session | undefined {
  try {
    return JSON.parse(readFileSync(fileOf(key), 'utf8').replaceAll(anyHost, host)) as Session;
  } catch {
    return undefined;
  }
}

export function forgetSessions(): void {
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
}

/** Runs in the page. */
export async function readSession(): Promise<Session> {
  const databases: Session['databases'] = {};
  for (const { name = '' } of await indexedDB.databases()) {
    const opened = indexedDB.open(name);
    await new Promise((done) => (opened.onsuccess = done));
    const [store] = opened.result.objectStoreNames;
    const reading = opened.result.transaction(store);
    const keys = reading.objectStore(store).getAllKeys();
    const values = reading.objectStore(store).getAll();
    await new Promise((done) => (reading.oncomplete = done));
    opened.result.close();
    const entries = keys.result.map((key, i): [string, unknown] => [String(key), values.result[i]]);
    databases[name] = { store, entries };
  }
  return { local: { ...localStorage }, databases };
}

/**
 * Runs in the page. Playwright's own function for this opens another page, which takes as long as a whole
 * start.
 */
export async function writeSession({ local, databases }: Session): Promise<void> {
  localStorage.clear();
  Object.assign(localStorage, local);
  for (const [name, { store, entries }] of Object.entries(databases)) {
    const opened = indexedDB.open(name);
    opened.onupgradeneeded = () => opened.result.createObjectStore(store);
    await new Promise((done) => (opened.onsuccess = done));
    const writing = opened.result.transaction(store, 'readwrite');
    writing.objectStore(store).clear();
    for (const [key, value] of entries) writing.objectStore(store).put(value, key);
    await new Promise((done) => (writing.oncomplete = done));
    opened.result.close();
  }
}

function fileOf(key: string): string {
  return join(folder, encodeURIComponent(key));
}
