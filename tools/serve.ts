import { existsSync, mkdirSync, watch } from 'node:fs';
import { createServer } from 'node:net';
import { styleText } from 'node:util';

import { startBackend } from '../backend/backend.ts';
import { members } from '../backend/members.ts';
import { type Tenant, tenants } from '../tenants/tenants.ts';
import { packageTenants } from './package.ts';

/** dezeviz on the first port after this one, then the others in their order. */
export const basePort = Number(process.env.PORT ?? 4200);

/** For phones beside this machine; otherwise it alone gets an answer. */
const network = process.argv.includes('--network');

const order = Object.keys(tenants) as Tenant[];

/** Two that run side by side keep out of each other's files. */
const served = `dist/served/${basePort}`;

export function portOf(tenant: Tenant): number {
  return basePort + 1 + order.indexOf(tenant);
}

/** Serves each tenant's app with a back end of its own, and says who can log in. */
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

// With --watch this file is a process of its own, so that it can start anew when backend/ changes.
if (import.meta.main) {
  const compiled = process.argv[2];
  let serving = false;
  const publish = () => {
    if (!existsSync(`${compiled}/index.html`)) return;
    if (serving) packageTenants(served, compiled);
    else void serve(compiled);
    serving = true;
  };
  // One compile writes many files, and is still at it when it says that it is complete.
  let pause = setTimeout(publish, 200);
  mkdirSync(compiled, { recursive: true });
  watch(compiled, { recursive: true }, () => {
    clearTimeout(pause);
    pause = setTimeout(publish, 200);
  });
}
