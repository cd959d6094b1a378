/**
 * The page of shared parts, for development only: live, in the four looks. `npm run controls` serves
 * it and follows changes.
 *
 * A part joins with a file `<part>.examples.ts` beside it, whose default export is a component that
 * shows the part in its states. What stands there is tried for contrast, names and large letters.
 */
import { spawn } from 'node:child_process';
import { globSync, mkdirSync, readFileSync, watch, writeFileSync } from 'node:fs';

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
    // The first run.
  }
  writeFileSync(list, text);
}

writeList();
const [command = 'serve', ...rest] = process.argv.slice(2);
if (command === 'serve') {
  watch('src', { recursive: true }, (event, file) => {
    if (event === 'rename' && file?.endsWith('.examples.ts')) writeList();
  });
}
const target = command === 'serve' ? 'app:serve-controls' : 'app:controls';
spawn(process.execPath, ['node_modules/@angular/cli/bin/ng.js', 'run', target, ...rest], {
  stdio: 'inherit',
}).on('exit', (code) => process.exit(code ?? 1));
