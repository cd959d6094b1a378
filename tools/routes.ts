/*
 * Imports the route files below the folders of src/app and maps each file's folder to the routes
 * from all its exports.
 */
import { globSync } from 'node:fs';
import { dirname, relative, resolve } from 'node:path';

import type { Rota } from '#core/navigation/rota';

/** The routes of each area, by its folder. */
export async function routesByArea(): Promise<Map<string, Rota[]>> {
  const files = globSync('src/app/*/**/*.routes.ts').sort();
  const lists = files.map(async (file): Promise<[string, Rota[]]> => {
    const module = (await import(resolve(file))) as Record<string, Rota[]>;
    // `src/app/a/b/c.routes.ts` gets the key `a/b`.
    return [relative('src/app', dirname(file)), Object.values(module).flat()];
  });
  return new Map(await Promise.all(lists));
}
