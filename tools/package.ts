import { cpSync, globSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Ambiente } from '#core/config/ambiente';
import { type Tenant, tenants } from '../tenants/tenants.ts';
import { repaint } from './pictures/looks.ts';
import { run } from './steps.ts';

/** Copies the compiled app into the folder, and writes the tenant's configuration into its start page. */
export function packageTenant(tenant: string, folder: string, compiled?: string): void {
  packageApp(configuration(tenant), folder, compiled);
}

export function packageApp(ambiente: Ambiente, folder: string, compiled = 'dist/app'): void {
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

/** Packages all tenants, each into a folder with its name. */
export function packageTenants(folder: string, compiled?: string): void {
  for (const tenant of Object.keys(tenants)) packageTenant(tenant, join(folder, tenant), compiled);
}

export function writeTenant(html: string, ambiente: Ambiente): string {
  // Escape "<", so that no text of the tenant can close the script element.
  const json = JSON.stringify(ambiente).replaceAll('<', '\\u003c');
  // Released apps may load nothing over plain HTTP, but editors have old pictures with http:// URLs: the
  // browser asks for them by HTTPS.
  const pictures = ambiente.apiUrl.startsWith('https:')
    ? '<meta http-equiv="Content-Security-Policy" content="upgrade-insecure-requests" />'
    : '';
  // Opens the connection to the back end while the app's scripts still load. Without `crossorigin` the calls
  // couldn't use it.
  const connection = /^https?:/.test(ambiente.apiUrl)
    ? `<link rel="preconnect" href="${new URL(ambiente.apiUrl).origin}" crossorigin />`
    : '';
  const places: [mark: string, text: string][] = [
    ['<html', `<html theme="${escapeHtml(ambiente.theme)}"`],
    ['<title>Vestra</title>', `<title>${escapeHtml(ambiente.app_name)}</title>`],
    [
      '<!-- tenant -->',
      `${pictures}${connection}<script type="application/json" id="ambiente">${json}</script>`,
    ],
  ];
  return places.reduce((page, [mark, text]) => {
    if (!page.includes(mark)) throw new Error(`The start page has no "${mark}" to write at.`);
    // `replace` gets a function: in a plain text it would interpret "$&" and the like.
    return page.replace(mark, () => text);
  }, html);
}

/** Returns TypeScript's errors in the tenant files, or an empty text. */
export async function tenantFaults(): Promise<string> {
  const { code, output } = await run(['tsc', '--pretty', 'false', '-p', 'tenants']);
  return code === 0 ? '' : output;
}

export function configuration(tenant: string): Ambiente {
  if (Object.hasOwn(tenants, tenant)) return tenants[tenant as Tenant];
  const fault = tenant ? `There is no tenant "${tenant}".` : 'Say which tenant.';
  throw new Error(`${fault} The tenants are: ${Object.keys(tenants).join(', ')}.`);
}

function escapeHtml(text: string): string {
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('"', '&quot;');
}
