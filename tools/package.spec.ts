/*
 * Packages a tiny compiled app for several tenants and reads back the result. The app lies in a
 * temporary folder that the tests share, and each test packages into a subfolder of its own. Its
 * start page is the project's real one, so the tests also fail if that page loses a mark at which
 * `writeTenant` writes.
 */
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { afterAll, beforeAll, expect, it } from 'vitest';

import { dezeviz } from '../tenants/dezeviz.ts';
import { packageTenant, writeTenant } from './package.ts';

const startPage = readFileSync('src/index.html', 'utf8');
let folder: string;

beforeAll(() => {
  folder = mkdtempSync(join(tmpdir(), 'package-'));
  mkdirSync(join(folder, 'compiled/assets'), { recursive: true });
  writeFileSync(join(folder, 'compiled/index.html'), startPage);
  writeFileSync(join(folder, 'compiled/assets/logo.svg'), '<svg/>');
});

afterAll(() => rmSync(folder, { recursive: true }));

it('leaves the app with its tenant, and nothing of what was there before', () => {
  const packaged = join(folder, 'odonto');
  mkdirSync(packaged);
  // `packageApp` empties the target first. Without that, this file would survive the copy and be
  // shipped.
  writeFileSync(join(packaged, 'old.js'), '');

  packageTenant('odonto', packaged, join(folder, 'compiled'));

  const html = readFileSync(join(packaged, 'index.html'), 'utf8');
  expect(html).toContain('<html theme="odonto"');
  expect(html).toContain('<title>Vestra Odonto</title>');
  expect(html).toContain('"assetImgUri":"odonto"');
  expect(readFileSync(join(packaged, 'assets/logo.svg'), 'utf8')).toBe('<svg/>');
  expect(() => readFileSync(join(packaged, 'old.js'))).toThrow();
});

it('shows pictures in the colours of the app, but for logos and what is drawn for one app', () => {
  const compiled = join(folder, 'compiled');
  const packaged = join(folder, 'faculdadevestra');
  const fill = (name: string) => readFileSync(join(packaged, 'assets/img', name), 'utf8');
  mkdirSync(join(compiled, 'assets/img'), { recursive: true });
  // Both pictures get the same colour, so only their names can explain why one is repainted and
  // the other isn't.
  for (const name of ['star-green.svg', 'singular-logo.svg']) {
    writeFileSync(join(compiled, 'assets/img', name), '<path fill="#007a4a"/>');
  }

  packageTenant('faculdadevestra', packaged, compiled);

  expect(fill('star-green.svg')).toBe('<path fill="#b83c00"/>');
  expect(fill('singular-logo.svg')).toBe('<path fill="#007a4a"/>');
});

it('carries any text in the start page unharmed', () => {
  // `</script>` would end the element early, and `$&` and `$'` would be expanded if `replace` got
  // them as plain text.
  const ambiente = { ...dezeviz, app_name: '<A> & "B"', nomeTenant: `</script> $& $' <!--` };

  const html = writeTenant(startPage, ambiente);

  const json = /id="ambiente">(.*?)<\/script>/s.exec(html)?.[1] ?? '';
  expect(JSON.parse(json)).toEqual(ambiente);
  expect(html).toContain('<title>&lt;A> &amp; &quot;B&quot;</title>');
});

// `toString` exists on every plain object by inheritance, so a lookup without `Object.hasOwn`
// would accept it. The error comes before any folder is touched, so none has to exist.
it.each(['', 'toString', 'Dezeviz'])('names the tenants when asked for "%s"', (tenant) => {
  expect(() => packageTenant(tenant, join(folder, 'none'))).toThrow(
    'dezeviz, odonto, singular, faculdadevestra',
  );
});
