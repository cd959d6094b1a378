/*
 * Prepares the document for one look, with its data in a JSON script, its theme and its letter
 * size, and then starts the page.
 */
import type { Tenant } from '../../tenants/tenants';

// The tenant files read `process.env`, and the components read their tenant while they load.
Object.assign(globalThis, { process: { env: {} } });
/**
 * Imported dynamically, because static imports would run before `process` exists.
 */
const { tenants } = await import('../../tenants/tenants');
const query = new URLSearchParams(location.search);
const look = tenants[(query.get('look') ?? 'dezeviz') as Tenant];
const script = document.createElement('script');
script.type = 'application/json';
script.id = 'ambiente';
script.textContent = JSON.stringify(look);
document.head.append(script);
document.documentElement.setAttribute('theme', look.theme);
// `text=2` gives 200%, and no `text` gives 100%.
document.documentElement.style.fontSize = `${Number(query.get('text') ?? 1) * 100}%`;

const { start } = await import('./controls-page');
await start(Object.keys(tenants));
