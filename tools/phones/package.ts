import { existsSync, mkdirSync, readFileSync } from 'node:fs';
import { networkInterfaces } from 'node:os';
import { join } from 'node:path';
import { loadEnvFile } from 'node:process';
import { parseArgs, parseEnv } from 'node:util';

import type { Ambiente } from '#core/config/ambiente';
import type { Tenant } from '../../tenants/tenants.ts';
import { build } from '../build.ts';
import { writeCapacitorFiles } from './capacitor.ts';
import { layFirebaseFiles } from './firebase.ts';
import { type Setting, readExample, settle, strangers } from './settings.ts';

/** Writes packages/<tenant>: the web app in www, and what Capacitor needs beside it. */
async function run(): Promise<void> {
  const { values, positionals } = parseArgs({
    options: { trial: { type: 'boolean' } },
    allowPositionals: true,
  });
  const [tenant = '', environment = ''] = positionals;
  if (environment && values.trial) {
    throw new Error('A trial speaks to the stand-in back end alone: leave the settings out.');
  }
  const settings = readExample(readFileSync('tenants/example.env', 'utf8'));
  const faults = environment ? load(`tenants/${environment}.env`, settings) : [];
  faults.push(...settle(settings, tenant, process.env));

  // Imported only now: the tenant files read the environment variables once, when they are loaded.
  const { configuration, packageApp, tenantFaults } = await import('../package.ts');
  const chosen = configuration(tenant);
  if (faults.length && !values.trial) {
    throw new Error(
      `The app can't be released like this:\n\n${faults.join('\n')}\n\n` +
        `Write the values into a copy of tenants/example.env, such as tenants/production.env, and name it:\n` +
        `npm run package -- ${tenant} production\n` +
        `To try the app with the stand-in back end: npm run package -- ${tenant} --trial`,
    );
  }
  const [wrong, { ok, output }] = await Promise.all([tenantFaults(), build()]);
  if (wrong || !ok) throw new Error(wrong || output);

  const folder = join('packages', tenant);
  mkdirSync(folder, { recursive: true });
  const { senderID, notes } = layFirebaseFiles(
    join('tenants', environment, tenant),
    folder,
    chosen,
  );
  const base = values.trial ? await standIn(tenant as Tenant) : '';
  const ambiente = { ...withoutPaths(chosen, base), senderID };
  packageApp(ambiente, join(folder, 'www'));
  writeCapacitorFiles(folder, ambiente);

  console.log(
    `${folder} is ready: release ${chosen.numero_liberacao}. The app asks these addresses:`,
  );
  for (const [name, value] of Object.entries(ambiente)) {
    if (/^https?:/.test(String(value))) console.log(`  ${name.padEnd(28)} ${value}`);
  }
  for (const note of notes) console.log(note);
  if (base) console.log('Run npm start -- --network here, and keep the phone in the same network.');
}

/** Loads the settings file. Returns a line for each name in it that no build reads. */
function load(file: string, settings: Setting[]): string[] {
  if (!existsSync(file))
    throw new Error(`There is no ${file}. tenants/example.env shows its form.`);
  loadEnvFile(file);
  return strangers(settings, Object.keys(parseEnv(readFileSync(file, 'utf8'))));
}

/**
 * For the stand-in back end the URLs in the configuration are only paths. In a phone's app they would lead to
 * the app itself: complete them for a trial, or remove them.
 */
function withoutPaths(ambiente: Ambiente, base: string): Ambiente {
  const entries = Object.entries(ambiente).map(([name, value]) => [
    name,
    typeof value === 'string' && value.startsWith('/') ? base && base + value : value,
  ]);
  const all = Object.fromEntries(entries) as Ambiente;
  // Without a URL the search index would be asked at the app's own host.
  return { ...all, urlIndiceBusca: all.urlIndiceBusca || base };
}

/** The URL by which a phone in the same network reaches the back end that `npm start -- --network` runs. */
async function standIn(tenant: Tenant): Promise<string> {
  const { portOf } = await import('../serve.ts');
  const own = Object.values(networkInterfaces())
    .flat()
    .find((address) => address?.family === 'IPv4' && !address.internal);
  return `http://${own?.address ?? 'localhost'}:${portOf(tenant)}`;
}

if (import.meta.main) {
  try {
    await run();
  } catch (error) {
    console.error((error as Error).message);
    process.exitCode = 1;
  }
}
