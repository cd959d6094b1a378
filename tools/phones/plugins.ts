import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

export type Platform = 'android' | 'ios';

const onlyOn: Record<string, Platform> = {
  // The package can't prevent screenshots on an iPhone.
  '@capacitor/privacy-screen': 'android',
  // On Android the package asks for forty permissions that the app doesn't need.
  '@capgo/capacitor-health': 'ios',
};

/** The packages with native code for the phone apps, and their versions. */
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

/** The names under which these packages register their plugins, and the plugins of Capacitor itself. */
export function pluginNames(platform: Platform): string[] {
  const { resolve } = createRequire(import.meta.url);
  return Object.keys(pluginPackages(platform)).flatMap((name) => {
    try {
      const code = readFileSync(resolve(name), 'utf8');
      return [...code.matchAll(/registerPlugin\(\s*['"](\w+)['"]/g)].map(([, plugin]) => plugin);
    } catch {
      // Some packages have only native code.
      return [];
    }
  });
}
