/**
 * Shows the shared components in the colours of the four apps, and follows changes: `npm run controls`. For
 * development only.
 *
 * To show a component there, put a file `<name>.examples.ts` beside it. Its default export is a component that
 * shows it in all its states. The browser tests check these examples for contrast, accessible names and large
 * letters.
 */
import { spawn } from 'node:child_process';
import { globSync, mkdirSync, readFileSync, watch, writeFileSync } from 'node:fs';

import { startBackend } from '../backend/backend.ts';

const list = '.cache/controls/examples.ts';

function writeList(): void {
  const lines = globSync('src/**/*.examples.ts')
    .sort()
    .map((file) => {
      const path = file.replaceAll('\\', '/').replace('.examples.ts', '');
      return `  '${path.replace(/^src\/(app\/)?/, '')}': () => import('../../${path}.examples'),`;
    });
  const text = `export const examples = {\n${lines.join('\n')}\n};\n`;
  mkdirSync('.cache/controls', { recursive: true });
  try {
    if (readFileSync(list, 'utf8') === text) return;
  } catch {
    // The file doesn't exist yet.
  }
  writeFileSync(list, text);
}

writeList();
const options = process.argv.slice(2);
const buildsOnly = options[0] === 'build';
if (buildsOnly) {
  options.shift();
} else {
  // Maps and videos come from the back end.
  const { url: target } = await startBackend({ tenant: 'dezeviz' });
  const paths = ['/api', '/maps', '/embed', '/videos', '/imagens'];
  const proxy = '.cache/controls/proxy.json';
  writeFileSync(proxy, JSON.stringify(Object.fromEntries(paths.map((path) => [path, { target }]))));
  options.push(`--proxy-config=${proxy}`);
  watch('src', { recursive: true }, (event, file) => {
    if (event === 'rename' && file?.endsWith('.examples.ts')) writeList();
  });
}
const target = buildsOnly ? 'app:controls' : 'app:serve-controls';
spawn(process.execPath, ['node_modules/@angular/cli/bin/ng.js', 'run', target, ...options], {
  stdio: 'inherit',
}).on('exit', (code) => process.exit(code ?? 1));
