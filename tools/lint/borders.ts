/*
 * Judges an import by two folders: the one that holds the importing file and the one it points to,
 * both taken from the path below src/app/. Imports that resolve to a path go through faultOfFile,
 * where the first check that applies decides; the rest go through faultOfPackage. Both return the
 * message to report, or undefined if the import is allowed. A map that is filled once per process
 * tells which areas already import from each other.
 */
import { readFileSync, readdirSync } from 'node:fs';
import { dirname, join, relative, sep } from 'node:path';

import type { Rule } from 'eslint';

import { type Import, importVisitor, targetOf } from './imports.ts';

/** Keeps the folders of src/app/ apart. The message says how to reach the code instead. */
export const borders: Rule.RuleModule = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    // The last match counts, so a checkout that itself lies below some src/app/ still gets its own
    // folder.
    const app = context.filename.slice(
      0,
      context.filename.lastIndexOf(appFolder) + appFolder.length,
    );
    const file = inApp(app, context.filename);
    return {
      ...importVisitor((found) => {
        const target = targetOf(context.cwd, context.filename, found.source);
        const message = target
          ? faultOfFile(file, target, app, found)
          : faultOfPackage(file, found.source);
        if (message) context.report({ node: found.node, message });
      }),
      'Decorator > CallExpression[callee.name="Component"]'(node: Rule.Node) {
        // Tests in core/ may declare components of their own.
        if (folderOf(file) !== 'core' || isTest(file)) return;
        const message = 'core/ holds no pages or components: they belong in ui/ or in an area.';
        context.report({ node, message });
      },
    };
  },
};

const appFolder = join(sep, 'src', 'app', sep);

/** The folders of core/, the lowest first: each may import only from those before it. */
const floors = [
  ...['config', 'models', 'text', 'storage', 'state', 'http', 'settings', 'overlays', 'device'],
  ...['navigation', 'session', 'member', 'cms', 'start', 'pipeline'],
];

/** Files outside core/device/ that may use the phone's plugins: folders below it, and the start, need them. */
const phoneElsewhere =
  /^core\/(config\/pl(ataforma|ugin)|storage\/armazenamento-seguro-service|http\/rede-service|start\/push-service)\b/;

function faultOfPackage(from: string, name: string): string | undefined {
  if (!/^@(capacitor|capgo)\b/.test(name)) return undefined;
  if (from.startsWith('core/device/') || phoneElsewhere.test(from)) return undefined;
  return "Only core/device/ speaks to the phone's plugins: use its service, or add one there.";
}

function faultOfFile(
  from: string,
  target: string,
  app: string,
  { lazy, typeOnly }: Import,
): string | undefined {
  const to = inApp(app, target);
  if (to.startsWith('..')) {
    if (!to.startsWith('../../tenants/')) {
      return 'The app takes nothing from outside src/app/: what both sides need stands in core/, in a file without imports.';
    }
    return isTest(from)
      ? undefined
      : "The tenant's configuration is `environment`, in core/config/environment.ts.";
  }

  const [here, there] = [folderOf(from), folderOf(to)];
  // Must stand before the check for equal folders, which would let a routes file import a page of
  // its own area directly. The target is read from disk only if the cheaper conditions hold.
  if (isList(from) && !lazy && !typeOnly && holdsComponent(target)) {
    return "Pages and overlays load on first use: () => import('./…').then((m) => m.…).";
  }
  if (here === 'core' && there === 'core' && !isTest(from)) return faultOfFloor(from, to);
  if (here === there || here === '' || there === 'core') return undefined;
  if (here === 'core') {
    return 'core/ knows neither ui/ nor the areas: declare a port in core/ (an InjectionToken with a harmless default) and fill it in app.config.ts.';
  }
  // Must follow the check of core/, or core/ could import from ui/.
  if (there === 'ui') return undefined;
  if (here === 'ui') {
    return 'ui/ knows no area: it takes what it needs as an input, or from a service in core/.';
  }
  if (here === 'lines') {
    return 'lines/ stands under the areas and knows none of them: move what it needs into lines/.';
  }
  // If college/ already imports from shell/, an import of college/ in shell/ ends here. Once both
  // directions exist, both sides get the message.
  if (!isTest(from) && areasLeaningOn(app, here).has(there)) {
    return `${there}/ leans on ${here}/ already: move what both need to lines/ or core/.`;
  }
  if (!isList(to) && !holdsComponent(target)) return undefined;
  // What is left is a page, a component or a list of them in another area. Only a routes file may
  // name it, and only lazily; tests and type imports get no exception.
  if (lazy && from.endsWith('.routes.ts')) return undefined;
  return `${there}/ keeps its pages and components to itself: go there by its route, or move what two areas show to ui/.`;
}

function faultOfFloor(from: string, to: string): string | undefined {
  const [here, there] = [from, to].map((file) => file.split('/')[1]);
  // http has index 5 and session 10, so core/http/ may not import from core/session/, while the
  // reverse passes. A folder that isn't in `floors` gets -1: all others in core/ may import from
  // it, but it may import from none that is listed.
  return floors.indexOf(there) > floors.indexOf(here)
    ? `core/${there}/ stands above core/${here}/: move what both need down, or this file up.`
    : undefined;
}

/** For each area: the areas that import from it, and the files that do so. */
const leaning = new Map<string, Map<string, Set<string>>>();

function areasLeaningOn(app: string, area: string): Set<string> {
  let areas = leaning.get(app);
  if (!areas) {
    areas = new Map();
    for (const file of readdirSync(app, { recursive: true, encoding: 'utf8' })) {
      if (!/(?<!\.spec|\.examples)\.ts$/.test(file)) continue;
      const from = file.split(sep).join('/');
      // Takes quoted relative paths without parsing, so type imports and lazy imports count as
      // leaning too.
      for (const [, source] of readFileSync(join(app, file), 'utf8').matchAll(
        /'(\.\.?\/[^']+)'/g,
      )) {
        const there = folderOf(inApp(app, join(app, dirname(file), source)));
        // The key is the folder imported from. An area's imports within itself land here as well,
        // without effect: faultOfFile returns for equal folders before it asks.
        areas.set(there, (areas.get(there) ?? new Set()).add(folderOf(from)));
      }
    }
    leaning.set(app, areas);
  }
  return areas.get(area) ?? new Set();
}

/** The path below src/app/, with "/" on every system. */
function inApp(app: string, file: string): string {
  return relative(app, file).split(sep).join('/');
}

/** "core", "ui" or an area. Empty for the files in src/app/ itself, which join all folders. */
function folderOf(file: string): string {
  return file.includes('/') ? file.slice(0, file.indexOf('/')) : '';
}

function isTest(file: string): boolean {
  return file.endsWith('.spec.ts');
}

/** Routes and overlay lists name pages and overlays without loading them. */
function isList(file: string): boolean {
  // The ending is optional because an import can name its target without it.
  return /(\.routes|(^|\/)overlays)(\.ts)?$/.test(file);
}

function holdsComponent(file: string): boolean {
  try {
    return /^@(Component|Directive)\(/m.test(
      readFileSync(file.endsWith('.ts') ? file : `${file}.ts`, 'utf8'),
    );
  } catch {
    // A target that can't be read, such as a folder, counts as holding no component.
    return false;
  }
}
