import { cpSync, globSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Ambiente } from '../src/app/core/config/ambiente.ts';
import { type Tenant, tenants } from '../tenants/tenants.ts';
import { build } from './build.ts';
import { repaint } from './pictures/looks.ts';
import { run } from './steps.ts';

/** Puts the compiled app into the folder, with the tenant's configuration in its start page. */
export function packageTenant(tenant: string, folder: string, compiled = 'dist/app'): void {
  const ambiente = configuration(tenant);
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  cpSync(compiled, folder, { recursive: true });
  for (const path of globSync('assets/{icon,img,svgs}/**/*.svg', { cwd: folder })) {
    const file = join(folder, path);
    writeFileSync(file, repaint(readFileSync(file, 'utf8'), path, ambiente.theme));
  }
  const startPage = join(folder, 'index.html');
  writeFileSync(startPage, writeTenant(readFileSync(startPage, 'utf8'), ambiente));
}

/** All of them side by side, each in a folder of its name. */
export function packageTenants(folder: string, compiled?: string): void {
  for (const tenant of Object.keys(tenants)) packageTenant(tenant, join(folder, tenant), compiled);
}

export function writeTenant(html: string, ambiente: Ambiente): string {
  // "<" is written so that no text of the tenant can end the block.
  const json = JSON.stringify(ambiente).replaceAll('<', '\\u003c');
  const places: [mark: string, text: string][] = [
    ['<html', `<html theme="${escapeHtml(ambiente.theme)}"`],
    ['<title>Vestra</title>', `<title>${escapeHtml(ambiente.app_name)}</title>`],
    ['<!-- tenant -->', `<script type="application/json" id="ambiente">${json}</script>`],
  ];
  return places.reduce((page, [mark, text]) => {
    if (!page.includes(mark)) throw new Error(`The start page has no "${mark}" to write at.`);
    // A function, since a text may hold "$&" and the like.
    return page.replace(mark, () => text);
  }, html);
}

/** Says what is wrong in the tenants' files, by the names of the keys; nothing when all is well. */
export async function tenantFaults(): Promise<string> {
  const { code, output } = await run(['tsc', '--pretty', 'false', '-p', 'tenants']);
  return code === 0 ? '' : output;
}

function configuration(tenant: string): Ambiente {
  if (Object.hasOwn(tenants, tenant)) return tenants[tenant as Tenant];
  const fault = tenant ? `There is no tenant "${tenant}".` : 'Say which tenant.';
  throw new Error(`${fault} The tenants are: ${Object.keys(tenants).join(', ')}.`);
}

function escapeHtml(text: string): string {
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('"', '&quot;');
}

/** Leaves packages/<tenant>, from which Capacitor makes the phone apps. */
async function packageForPhones(tenant: string): Promise<void> {
  const ambiente = configuration(tenant);
  const [faults, { ok, output }] = await Promise.all([tenantFaults(), build()]);
  if (faults) throw new Error(faults);
  if (!ok) throw new Error(output);

  const folder = join('packages', tenant);
  packageTenant(tenant, join(folder, 'www'));
  writeFileSync(join(folder, 'capacitor.config.ts'), capacitorConfig(ambiente));
  writeFileSync(join(folder, 'package.json'), packageJson(tenant, ambiente));
  console.log(`${folder} is ready for Capacitor. The README says how to go on.`);
  if (ambiente.apiUrl.startsWith('/')) {
    console.log('It speaks to the stand-in back end: set API_URL for the real one.');
  }
}

function capacitorConfig({ app_id, bundle_id_ios, app_name }: Ambiente): string {
  return `import type { CapacitorConfig } from '@capacitor/cli';

const ios = process.argv.includes('ios');

const config: CapacitorConfig = {
  appId: ios ? ${JSON.stringify(bundle_id_ios)} : ${JSON.stringify(app_id)},
  appName: ${JSON.stringify(app_name)},
  webDir: 'www',
  plugins: {
    // The app takes the splash screen away itself; this is for a start that fails.
    SplashScreen: { launchShowDuration: 5000 },
  },
};

export default config;
`;
}

/** Capacitor finds the native halves of the plugins by the packages named here. */
function packageJson(tenant: string, { numero_liberacao }: Ambiente): string {
  const project = JSON.parse(readFileSync('package.json', 'utf8')) as Record<
    'dependencies' | 'devDependencies',
    Record<string, string>
  >;
  const native = Object.entries({ ...project.dependencies, ...project.devDependencies })
    .filter(([name]) => /^@(capacitor|capgo)\b/.test(name))
    .sort();
  return `${JSON.stringify(
    {
      name: `vestra-${tenant}`,
      version: `${numero_liberacao}.0.0`,
      private: true,
      dependencies: Object.fromEntries([...native, ['typescript', '*']]),
    },
    null,
    2,
  )}\n`;
}

if (import.meta.main) {
  try {
    await packageForPhones(process.argv[2] ?? '');
  } catch (error) {
    console.error((error as Error).message);
    process.exitCode = 1;
  }
}
