import { existsSync, mkdirSync, watch } from 'node:fs';
import { createServer } from 'node:net';
import { styleText } from 'node:util';

import { startBackend } from '../backend/backend.ts';
import { members } from '../backend/members.ts';
import { type Tenant, tenants } from '../tenants/tenants.ts';
import { packageTenants } from './package.ts';

/** The port before the apps' own: dezeviz gets the next one, then the others in their order. */
export const basePort = Number(process.env.PORT ?? 4200);

/** With `--network`, phones in the same network can reach the servers. Otherwise only this machine can. */
const network = process.argv.includes('--network');

const order = Object.keys(tenants) as Tenant[];

/** A folder for each port, so that two servers can run at the same time. */
const served = `dist/served/${basePort}`;

export function portOf(tenant: Tenant): number {
  return basePort + 1 + order.indexOf(tenant);
}

/** Serves each tenant's app with a back end of its own, and prints the members who can log in. */
export async function serve(compiled?: string): Promise<void> {
  packageTenants(served, compiled);
  const backends = await Promise.all(
    order.map((tenant) =>
      startBackend({ tenant, port: portOf(tenant), network, app: `${served}/${tenant}` }),
    ),
  );
  for (const [index, tenant] of order.entries()) {
    console.log(`\n${styleText('bold', tenant.padEnd(16))} ${backends[index].url}`);
    for (const { login, password, name, goodFor } of members(tenant)) {
      console.log(`  ${login.padEnd(15)} ${password}  ${name} (${goodFor})`);
    }
  }
}

export async function portInUse(): Promise<number | undefined> {
  const ports = order.map(portOf);
  const free = await Promise.all(ports.map(isFree));
  return ports.find((_, index) => !free[index]);
}

function isFree(port: number): Promise<boolean> {
  return new Promise((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(port, () => server.close(() => resolve(true)));
  });
}

// With `--watch` this file runs as a process of its own, which restarts when backend/ changes.
if (import.meta.main) {
  const compiled = process.argv[2];
  let serving = false;
  const publish = () => {
    if (!existsSync(`${compiled}/index.html`)) return;
    if (serving) packageTenants(served, compiled);
    else void serve(compiled);
    serving = true;
  };
  // Wait until the compiler has written all files: it reports the end before that.
  let pause = setTimeout(publish, 200);
  mkdirSync(compiled, { recursive: true });
  watch(compiled, { recursive: true }, () => {
    clearTimeout(pause);
    pause = setTimeout(publish, 200);
  });
}
