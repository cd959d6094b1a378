import { mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import type { BrowserContext } from '@playwright/test';

type Session = Awaited<ReturnType<BrowserContext['storageState']>>;

/*
 * What a log-in leaves on the phone, so that a member needs one for all tests of a run. Each worker has a
 * back end at an address of its own.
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

function fileOf(key: string): string {
  return join(folder, encodeURIComponent(key));
}
