import { readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join, relative, resolve } from 'node:path';

import { DividedFiles } from './divide-files.ts';

/** The bundler that Angular's compiler uses, in the same version. */
const { rolldown } = createRequire(import.meta.resolve('@angular/build'))(
  'rolldown',
) as typeof import('rolldown');

/**
 * Files that load early in every app: each of these groups becomes one file, with everything that it imports.
 */
const joined = {
  login: [
    'auth/login/login-dezeviz/login-dezeviz-page.ts',
    'core/start/inicio-service.ts',
    '@capacitor/network/dist/esm/index.js',
    '@capacitor/network/dist/esm/web.js',
    // Modules of Ionic, found by the names that they export.
    'createGesture',
    'createSwipeBackGesture',
    'startFocusVisible',
    'startHardwareBackButton',
    'startKeyboardAssist',
    'startTapClick',
  ],
  home: [
    'shell/onboarding/forcar-reset-senha-dezeviz-guard.ts',
    'shell/home/home-page.ts',
    'shell/orbel-tabs/orbel-tabs-page.ts',
  ],
  insurersHome: [
    'auth/consent/lgpd-service-dezeviz.ts',
    'shell/onboarding/forcar-reset-senha-dezeviz-service.ts',
    'shell/home/cartoes/cartoes-component.ts',
  ],
  cooperativeAndCollege: ['auth/consent/lgpd-service-brantis.ts'],
  belowHome: [
    'shell/home/cartao-offline/aviso-offline-component.ts',
    'shell/home/cotacao/cotacao-component.ts',
    'shell/home/destaques/destaques-component.ts',
    'shell/home/servicos-odonto/servicos-odonto-component.ts',
    'shell/orbel-tabs/primeiro-acesso/primeiro-acesso-component.ts',
  ],
  notices: ['shell/home/avisos/avisos-component.ts'],
  college: [
    'core/start/tempo-sessao-guard.ts',
    'core/start/onboarding-guard.ts',
    'college/faculdade-vestra-guard.ts',
    'college/faculdade-vestra-tabs/faculdade-vestra-tabs-page.ts',
    'college/home/faculdade-vestra-home-page.ts',
  ],
  collegeNotices: ['college/home/avisos/avisos-da-faculdade-component.ts'],
  // Pages that are loaded ahead, while the member is on the home.
  often: [
    'products/hub/produtos-home-page.ts',
    'selecionar-produto-carteira/selecionar-produto-carteira-page.ts',
    'saude-singular-carteira-brasil/saude-singular-carteira-brasil-page.ts',
    'shell/news/news/news-page.ts',
    'shell/notifications/notificacoes/notificacoes-page.ts',
    'shell/settings/configuracao/configuracao-page.ts',
  ],
};

/**
 * Joins the files that load early. The compiler writes a file for every part that several pages share: some
 * hundred for log-in and home. On a phone each request costs more time than the code in the file.
 */
export async function joinFiles(folder: string): Promise<void> {
  const startPage = join(folder, 'index.html');
  const html = readFileSync(startPage, 'utf8');
  const [main = ''] = /main-[\w-]+\.js/.exec(html) ?? [];
  const { filesOf, withImports } = compiledFiles(folder);
  const entries = Object.values(joined).flatMap(filesOf);
  const divided = new DividedFiles(resolve(folder, main), withImports(entries));
  const needed = (...names: (keyof typeof joined)[]) =>
    divided.neededBy(names.flatMap((name) => filesOf(joined[name])));
  const ofCollege = needed('college', 'cooperativeAndCollege', 'collegeNotices');
  const group = (name: keyof typeof joined, modules = needed(name)) => ({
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
    // Tells the browser to compile the whole file while it loads. Otherwise it compiles each function when it
    // is first called, while the member waits.
    postBanner: ({ isEntry, name }) =>
      isEntry || name === 'login' || name === 'home' ? '//# allFunctionsCalledOnLoad' : '',
    codeSplitting: {
      groups: [
        // First in the list, so that the other groups don't take what the start page loads.
        { name: 'main', tags: ['$initial'] },
        group('login'),
        // What the college's home shares with the other homes gets a file of its own, so that it doesn't load
        // theirs.
        group('home', needed('home', 'insurersHome', 'belowHome').intersection(ofCollege)),
        group('home'),
        group('cooperativeAndCollege'),
        group('college'),
        group('insurersHome'),
        group('belowHome'),
        group('notices', needed('notices').intersection(ofCollege)),
        group('notices'),
        group('collegeNotices'),
        { ...group('often'), minShareCount: 2 },
        { name: 'rest', test: (id) => id.includes('?') },
      ],
    },
  });
  await bundle.close();

  for (const file of readdirSync(folder)) if (file.endsWith('.js')) rmSync(join(folder, file));
  const chunks = output.filter((file) => file.type === 'chunk');
  for (const { fileName, code } of chunks) writeFileSync(join(folder, fileName), code);
  // Every page needs the log-in's files: load them together with the main file, not after it. These are
  // `<script>` elements, not `modulepreload`: if a `modulepreload` has failed once, Safari never asks for the
  // file again, not even after a reload.
  const login = chunks.find(({ name }) => name === 'login');
  const early = [login?.fileName, ...(login?.imports ?? [])]
    .filter((name) => name !== chunks[0].fileName)
    .map((name) => `<script src="${name}" type="module"></script>`);
  writeFileSync(
    startPage,
    html.replace(main, chunks[0].fileName).replace('</body>', `${early.join('')}</body>`),
  );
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
    /** The compiled files of these sources, which load on first use. */
    filesOf: (sources: string[]): string[] =>
      sources.map((source) => {
        const file = Object.keys(outputs).find((name) => {
          const { entryPoint, exports } = outputs[name];
          return entryPoint?.endsWith(`/${source}`) || exports?.includes(source);
        });
        if (!file) throw new Error(`tools/join-files.ts: nothing loads ${source} on first use.`);
        return path(file);
      }),
    withImports: (paths: string[]): Set<string> => {
      const all = new Set(paths.map((file) => relative(folder, file)));
      for (const file of all) {
        for (const { path, kind } of outputs[file].imports) {
          if (kind === 'import-statement') all.add(path);
        }
      }
      return new Set([...all].map(path));
    },
  };
}
