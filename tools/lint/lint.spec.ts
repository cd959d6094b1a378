/*
 * Lints small snippets with the project's own ESLint configuration and checks which messages come
 * out. Before the first test, a miniature app is written into a temporary folder, and one ESLint
 * instance is rooted there; the tests share both. Each table row is then written into that app as
 * a file, linted and deleted by `messages`, so its imports lead to files that exist on disk. The
 * first table expects one message from an `own/` rule, the second expects silence from the whole
 * configuration.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

import { ESLint } from 'eslint';
import typescript from 'typescript-eslint';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';

import config from '../../eslint.config.js';

let project: string;
let eslint: ESLint;

/**
 * The text has no import for `Component`. That is enough here, since the files are parsed and
 * linted but never compiled or run.
 */
const component = (name: string) =>
  `@Component({ selector: 'app-x', template: '' })\nexport class ${name} {}\n`;

// The app must be complete before anything is linted. The `names` rule reads the folder once, at
// the first exported class or function it checks, and keeps the list; a class added afterwards
// would not count as a second exporter of its name.
beforeAll(() => {
  project = mkdtempSync(join(tmpdir(), 'lint-'));
  write('src/app/cards/card-page.ts', component('CardPage'));
  write('src/app/cards/card-service.ts', 'export class CardService {}\n');
  write('src/app/cards/overlays.ts', 'export const overlays = [];\n');
  // Makes health/ depend on cards/. The refused row in which cards/ takes `Plan` from here needs
  // this, because it closes the circle between the two areas.
  write(
    'src/app/health/plan.ts',
    `export type { CardService as Plan } from '../cards/card-service';\n`,
  );
  write('src/app/guides/guide-page.ts', component('GuidePage'));
  write('src/app/ui/display/header-component.ts', component('HeaderComponent'));
  write('src/app/core/state/store.ts', 'export const store = 1;\n');
  // The test files belong to no TypeScript project, so rules that need types are off.
  const overrideConfig = [...config, typescript.configs.disableTypeChecked];
  // `overrideConfigFile: true` keeps ESLint from searching for a configuration file, so only the
  // given list counts. In that list later entries win, which is why the one that turns the typed
  // rules off comes last. `cwd` lets the tests name files relative to the temporary app.
  eslint = new ESLint({ cwd: project, overrideConfigFile: true, overrideConfig });
});

afterAll(() => rmSync(project, { recursive: true }));

function write(file: string, text: string): void {
  mkdirSync(dirname(join(project, file)), { recursive: true });
  writeFileSync(join(project, file), text);
}

/**
 * Writes the file, lints it and removes it again, so that the next case doesn't meet it. A parsing
 * error belongs to no rule and comes back as "null: …"; a test that expects an empty list
 * therefore also fails on a snippet that can't be parsed.
 */
async function messages(file: string, text: string): Promise<string[]> {
  write(file, text);
  const [result] = await eslint.lintFiles([file]);
  rmSync(join(project, file));
  return result.messages.map(({ ruleId, message }) => `${ruleId}: ${message}`);
}

describe('refuses', () => {
  // Each row holds a path below src/app/, the file's text and a part of the expected message. In
  // the last row, `partOf` turns `IonButton` into `ion-button` and `provideIonicAngular` into
  // `provide`; both stand in one message because the rule reports once for each import statement.
  it.each([
    ['core/http/x.ts', `export { CardService } from '../../cards/card-service';`, 'declare a port'],
    ['core/http/x.ts', `import type { H } from '../../ui/display/header-component';`, 'a port'],
    ['core/http/x.ts', `export { s } from '#ui/display/header-component';`, 'a port'],
    ['core/text/x.ts', `export { store } from '#core/state/store';`, 'core/state/ stands above'],
    ['core/http/x.ts', component('X'), 'core/ holds no pages or components'],
    ['core/http/x.ts', `import { Camera } from '@capacitor/camera';`, 'Only core/device/'],
    ['cards/x.ts', `import { Health } from '@capgo/capacitor-pedometer';`, 'Only core/device/'],
    ['ui/controls/x.ts', `import { S } from '../../cards/card-service';`, 'ui/ knows no area'],
    ['guides/x.ts', `import { CardPage } from '../cards/card-page';`, 'cards/ keeps its pages'],
    ['guides/x.ts', `export const x = import('../cards/card-page');`, 'cards/ keeps its pages'],
    ['guides/x.ts', `import { overlays } from '../cards/overlays';`, 'cards/ keeps its pages'],
    ['lines/x.ts', `export { CardService } from '../cards/card-service';`, 'under the areas'],
    [
      'cards/x.ts',
      `export type { Plan } from '../health/plan';`,
      'health/ leans on cards/ already',
    ],
    ['guides/guides.routes.ts', `import { GuidePage } from './guide-page';`, 'load on first use'],
    ['guides/overlays.ts', `import { GuidePage } from './guide-page';`, 'load on first use'],
    ['app.routes.ts', `import { GuidePage } from './guides/guide-page';`, 'load on first use'],
    ['cards/x.ts', `import { members } from '../../../backend/members';`, 'from outside src/app/'],
    ['cards/x.ts', `import { odonto } from '../../../tenants/odonto';`, 'core/config/environment'],
    ['guides/x.ts', 'export class CardService {}', 'cards/card-service.ts exports a CardService'],
    [
      'cards/x.ts',
      `export const x = '/orbel/homes?id=1';`,
      'No page has the address /orbel/homes.',
    ],
    ['cards/x.ts', `export const x = ['/orbel', 'news', 1];`, 'the address /orbel/news/…'],
    ['cards/x.ts', 'export const x = (id: string) => `/orbel/homes/${id}`;', '/orbel/homes/…'],
    ['cards/x.html', `<a [routerLink]="x || '/orbel/homes'">Início</a>`, '/orbel/homes.'],
    ['cards/x.html', `<a routerLink="/orbel/homes">Início</a>`, 'the address /orbel/homes.'],
    [
      'cards/x.ts',
      `import { IonButton, provideIonicAngular } from '@ionic/angular';`,
      `IonButton from '@ionic/angular/ion-button', provideIonicAngular from '@ionic/angular/provide'`,
    ],
  ])('in %s: %s', async (file, text, expected) => {
    const found = await messages(`src/app/${file}`, text);
    // Other rules may complain about such short snippets, so only `own/` messages count. The list
    // must have exactly one entry: a second `own/` message fails the case as well.
    expect(found.filter((message) => message.startsWith('own/'))).toEqual([
      expect.stringContaining(expected),
    ]);
  });

  // Only three.ts is linted, while one.ts and two.ts just lie on disk. The export in two.ts spans
  // several lines, so the circle must also be found through a statement that doesn't fit on one
  // line.
  it('a circle of imports', async () => {
    write('src/app/core/state/one.ts', `import { two } from './two';\nexport const one = two;\n`);
    write('src/app/core/state/two.ts', `export {\n  three as two,\n} from './three';\n`);
    expect(await messages('src/app/core/state/three.ts', `export { one } from './one';`)).toEqual([
      expect.stringContaining('one.ts → two.ts → three.ts'),
    ]);
    // The same circle, closed by a type only. Such an export is gone once compiled, so the files
    // no longer wait for each other when they load.
    const typeOnly = `export type { one } from './one';`;
    expect(await messages('src/app/core/state/three.ts', typeOnly)).toEqual([]);
  });
});

// Many rows are near twins of refused ones, and show where a rule ends. `OverlayEventDetail` may
// come from Ionic's root path because `export type` loads no code, and the lazy
// `import('../cards/card-page')` is fine in a routes file.
it.each([
  ['core/device/camera-service.ts', `export { Camera } from '@capacitor/camera';`],
  ['cards/x.ts', `export { store } from '#core/state/store';`],
  ['core/http/x.ts', `export { store } from '../state/store';`],
  ['cards/x.ts', `export { HeaderComponent } from '../ui/display/header-component';`],
  ['guides/x.ts', `export { CardService } from '../cards/card-service';`],
  ['guides/x.ts', `export type { OverlayEventDetail } from '@ionic/angular';`],
  ['guides/guides.routes.ts', `export const x = () => import('../cards/card-page');`],
  ['cards/overlays.ts', `export type { CardPage } from './card-page';`],
  ['app.config.ts', `export { overlays } from './cards/overlays';`],
  ['guides/x.spec.ts', 'export function CardService() {}'],
  ['cards/x.ts', `export const x = ['/orbel/home', '/faculdadevestra/home'];`],
  ['cards/x.ts', `export const x = (id: string) => ['/orbel/news-detail', id, { from: 'a' }];`],
  ['cards/x.ts', `export const x = (url: string) => url.startsWith('/produtos/');`],
  ['cards/x.html', `<a [routerLink]="['/orbel', 'news-detail', id]">Notícia</a>`],
  ['cards/x.html', `<a routerLink="/guia-medico-dezeviz/home">Guia</a>`],
  ['core/state/x.spec.ts', `export { odonto } from '../../../../tenants/odonto';`],
])('accepts in %s: %s', async (file, text) => {
  // Nothing is filtered here, so a message from any rule fails the case, not just one from `own/`.
  expect(await messages(`src/app/${file}`, text)).toEqual([]);
});
