import { readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join, resolve } from 'node:path';

import { splitMain } from './split-main.ts';

/** The compiler's own bundler, in the compiler's version. */
const { rolldown } = createRequire(import.meta.resolve('@angular/build'))(
  'rolldown',
) as typeof import('rolldown');

/** What everybody loads first: all that these files need comes as one file of that name. */
const joined = {
  login: ['auth/login/login-dezeviz/login-dezeviz-page.ts', 'core/config/inicio-service.ts'],
  home: [
    'auth/consent/lgpd-service-dezeviz.ts',
    'auth/login/forcar-reset-senha-dezeviz-guard.ts',
    'auth/login/forcar-reset-senha-dezeviz-service.ts',
    'shell/home/home-page.ts',
    'shell/orbel-tabs/orbel-tabs-page.ts',
  ],
  notices: ['shell/home/avisos/avisos-component.ts'],
  college: [
    'auth/consent/lgpd-service-brantis.ts',
    'core/session/tempo-sessao-guard.ts',
    'shell/onboarding/onboarding-guard.ts',
    'college/faculdade-vestra-guard.ts',
    'college/faculdade-vestra-tabs/faculdade-vestra-tabs-page.ts',
    'college/home/faculdade-vestra-home-page.ts',
  ],
  collegeNotices: ['college/home/avisos/avisos-da-faculdade-component.ts'],
};

/**
 * The compiler leaves a file for every part that several pages share, some hundred of them for login
 * and home. On a phone each file costs more time than what stands in it.
 */
export async function joinFiles(folder: string): Promise<void> {
  const startPage = join(folder, 'index.html');
  const html = readFileSync(startPage, 'utf8');
  const [main = ''] = /main-[\w-]+\.js/.exec(html) ?? [];
  const { neededBy, loadedBy } = compiledFiles(folder);
  const ofCollege = neededBy([...joined.college, ...joined.collegeNotices]);
  const alsoOfCollege = (sources: string[]) =>
    new Set([...neededBy(sources)].filter((file) => ofCollege.has(file)));
  const group = (name: string, files: Set<string>) => ({
    name,
    test: (file: string) => files.has(file),
  });

  splitMain(folder, main, neededBy(Object.values(joined).flat()).union(loadedBy('@ionic/')));
  const bundle = await rolldown({
    input: join(folder, main),
    preserveEntrySignatures: 'allow-extension',
  });
  const { output } = await bundle.generate({
    minify: true,
    entryFileNames: 'main-[hash].js',
    chunkFileNames: 'chunk-[hash].js',
    codeSplitting: {
      groups: [
        // First, so that the others leave alone what the start page loads.
        { name: 'main', tags: ['$initial'] },
        group('login', neededBy(joined.login).union(loadedBy('@ionic/core'))),
        // What both homes need stands apart, so that neither loads the other.
        group('homes', alsoOfCollege(joined.home)),
        group('home', neededBy(joined.home)),
        group('allNotices', alsoOfCollege(joined.notices)),
        group('notices', neededBy(joined.notices)),
        group('college', neededBy(joined.college)),
        group('collegeNotices', neededBy(joined.collegeNotices)),
      ],
    },
  });
  await bundle.close();

  for (const file of readdirSync(folder)) if (file.endsWith('.js')) rmSync(join(folder, file));
  for (const file of output) {
    if (file.type === 'chunk') writeFileSync(join(folder, file.fileName), file.code);
  }
  writeFileSync(startPage, html.replace(main, output[0].fileName));
}

interface CompiledFile {
  entryPoint?: string;
  imports: { path: string; kind: string }[];
}

function compiledFiles(folder: string) {
  const list = join(folder, 'browser-stats.json');
  const { outputs } = JSON.parse(readFileSync(list, 'utf8')) as {
    outputs: Record<string, CompiledFile>;
  };
  rmSync(list);
  const files = new Map(
    Object.entries(outputs).map(([file, { entryPoint }]) => [entryPoint, file]),
  );
  const compiled = (source: string) => {
    const file = files.get(source);
    if (!file) throw new Error(`tools/join-files.ts: nothing loads ${source} on first use.`);
    return file;
  };
  const withImports = (first: string[]) => {
    const needed = new Set(first);
    for (const file of needed) {
      for (const { path, kind } of outputs[file]?.imports ?? []) {
        if (kind === 'import-statement') needed.add(path);
      }
    }
    return new Set([...needed].map((file) => resolve(folder, file)));
  };
  return {
    /** The files that come with sources which load on first use. */
    neededBy: (sources: string[]) =>
      withImports(sources.map((source) => compiled(`src/app/${source}`))),
    /** What a package loads by itself when the app has started. */
    loadedBy: (framework: string) =>
      withImports(
        outputs[compiled('src/main.ts')].imports
          .map(({ path }) => path)
          .filter((path) => outputs[path]?.entryPoint?.includes(framework)),
      ),
  };
}
