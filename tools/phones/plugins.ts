import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

export type Platform = 'android' | 'ios';

const onlyOn: Record<string, Platform> = {
  // It can't keep screenshots off an iPhone.
  '@capacitor/privacy-screen': 'android',
  // On Android it would ask for forty permissions that the app has no use for.
  '@capgo/capacitor-health': 'ios',
};

/** The packages whose native halves go into the phone apps, with their versions. */
export function pluginPackages(platform?: Platform): Record<string, string> {
  const { dependencies, devDependencies } = JSON.parse(
    readFileSync(new URL('../../package.json', import.meta.url), 'utf8'),
  ) as Record<'dependencies' | 'devDependencies', Record<string, string>>;
  return Object.fromEntries(
    Object.entries({ ...dependencies, ...devDependencies })
      .filter(([name]) => /^@(capacitor|capgo)\b/.test(name) && name !== '@capacitor/assets')
      .filter(([name]) => !platform || (onlyOn[name] ?? platform) === platform)
      .sort(),
  );
}

/** The names by which the app finds these plugins, and those of Capacitor itself. */
export function pluginNames(platform: Platform): string[] {
  const { resolve } = createRequire(import.meta.url);
  return Object.keys(pluginPackages(platform)).flatMap((name) => {
    try {
      const code = readFileSync(resolve(name), 'utf8');
      return [...code.matchAll(/registerPlugin\(\s*['"](\w+)['"]/g)].map(([, plugin]) => plugin);
    } catch {
      // Some packages bring no code for the page.
      return [];
    }
  });
}
