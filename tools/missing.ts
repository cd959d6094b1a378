/*
 * Gathers the routes of each area and, when run as a script from the project's root, prints those
 * that have neither a component nor a redirect.
 */
import { globSync } from 'node:fs';
import { dirname, relative, resolve } from 'node:path';

import type { Rota } from '../src/app/core/navigation/rota.ts';

/** The routes of each area, by its folder. */
export async function routesByArea(): Promise<Map<string, Rota[]>> {
  // The pattern asks for at least one folder below src/app/, so app.routes.ts is left out. Sorting
  // fixes the order of the printed areas.
  const files = globSync('src/app/*/**/*.routes.ts').sort();
  const lists = files.map(async (file): Promise<[string, Rota[]]> => {
    const module = (await import(resolve(file))) as Record<string, Rota[]>;
    // Each export of a routes file must be a list of routes, as all are joined. The key for
    // src/app/guides/guides.routes.ts is `guides`.
    return [relative('src/app', dirname(file)), Object.values(module).flat()];
  });
  return new Map(await Promise.all(lists));
}

if (import.meta.main) {
  let count = 0;
  for (const [area, routes] of await routesByArea()) {
    const missing = routes.filter(({ loadComponent, redirectTo }) => !loadComponent && !redirectTo);
    if (missing.length === 0) continue;
    count += missing.length;
    console.log(`\n${area}: ${missing.length} of ${routes.length}`);
    for (const { path } of missing) console.log(`  /${path}`);
  }
  console.log(`\n${count} routes still show the plain page.`);
}
