import { readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join, relative, resolve } from 'node:path';

import { DividedFiles } from './divide-files.ts';

/** The compiler's own bundler, in the compiler's version. */
const { rolldown } = createRequire(import.meta.resolve('@angular/build'))(
  'rolldown',
) as typeof import('rolldown');

/** What everybody loads first: all that these files need comes as one file of that name. */
const joined = {
  login: ['auth/login/login-dezeviz/login-dezeviz-page.ts', 'core/config/inicio-service.ts'],
  cooperativeLogin: [
    'auth/login/login-dezeviz/botao-biometria-component.ts',
    'providers/loading-controller.js',
  ],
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

const ionicStarts = [
  'createSwipeBackGesture',
  'startFocusVisible',
  'startHardwareBackButton',
  'startKeyboardAssist',
  'startTapClick',
];

/**
 * The compiler leaves a file for every part that several pages share, some hundred of them for login
 * and home. On a phone each file costs more time than what stands in it.
 */
export async function joinFiles(folder: string): Promise<void> {
  const startPage = join(folder, 'index.html');
  const html = readFileSync(startPage, 'utf8');
  const [main = ''] = /main-[\w-]+\.js/.exec(html) ?? [];
  const { compiled, ofIonic, withImports } = compiledFiles(folder);
  const parts = {
    login: [...joined.login.map(compiled), ...ofIonic],
    cooperativeLogin: joined.cooperativeLogin.map(compiled),
    home: joined.home.map(compiled),
    college: joined.college.map(compiled),
    notices: joined.notices.map(compiled),
    collegeNotices: joined.collegeNotices.map(compiled),
  };
  const divided = new DividedFiles(resolve(folder, main), withImports(Object.values(parts).flat()));
  const needed = Object.fromEntries(
    Object.entries(parts).map(([name, files]) => [name, divided.neededBy(files)]),
  );
  const group = (name: string, modules: Set<string>) => ({
    name,
    test: (id: string) => modules.has(id),
  });

  const bundle = await rolldown({
    input: resolve(folder, main),
    plugins: [divided.plugin],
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
        group('login', needed['login']),
        group('cooperativeLogin', needed['cooperativeLogin']),
        // What both homes need stands apart, so that neither loads the other.
        group('homes', needed['home'].intersection(needed['college'])),
        group('home', needed['home']),
        group('college', needed['college']),
        group('allNotices', needed['notices'].intersection(needed['collegeNotices'])),
        group('notices', needed['notices']),
        group('collegeNotices', needed['collegeNotices']),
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
  exports?: string[];
  imports: { path: string; kind: string }[];
}

function compiledFiles(folder: string) {
  const list = join(folder, 'browser-stats.json');
  const { outputs } = JSON.parse(readFileSync(list, 'utf8')) as {
    outputs: Record<string, CompiledFile>;
  };
  rmSync(list);
  const path = (file: string) => resolve(folder, file);
  return {
    /** The file of a source that loads on first use. */
    compiled: (source: string): string => {
      const [file] =
        Object.entries(outputs).find(([, { entryPoint }]) => entryPoint?.endsWith(`/${source}`)) ??
        [];
      if (!file) throw new Error(`tools/join-files.ts: nothing loads ${source} on first use.`);
      return path(file);
    },
    /** What Ionic loads by itself when the app has started. */
    ofIonic: Object.entries(outputs)
      .filter(([, { exports }]) => exports?.some((name) => ionicStarts.includes(name)))
      .map(([file]) => path(file)),
    withImports: (paths: string[]): Set<string> => {
      const all = new Set(paths.map((file) => relative(folder, file)));
      for (const file of all) {
        for (const { path, kind } of outputs[file]?.imports ?? []) {
          if (kind === 'import-statement') all.add(path);
        }
      }
      return new Set([...all].map(path));
    },
  };
}
