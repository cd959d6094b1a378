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
  writeFileSync(join(packaged, 'old.js'), '');

  packageTenant('odonto', packaged, join(folder, 'compiled'));

  const html = readFileSync(join(packaged, 'index.html'), 'utf8');
  expect(html).toContain('<html theme="odonto"');
  expect(html).toContain('<title>Vestra Odonto</title>');
  expect(html).toContain('"assetImgUri":"odonto"');
  expect(readFileSync(join(packaged, 'assets/logo.svg'), 'utf8')).toBe('<svg/>');
  expect(() => readFileSync(join(packaged, 'old.js'))).toThrow();
});

it('carries any text in the start page unharmed', () => {
  const ambiente = { ...dezeviz, app_name: '<A> & "B"', nomeTenant: `</script> $& $' <!--` };

  const html = writeTenant(startPage, ambiente);

  const json = /id="ambiente">(.*?)<\/script>/s.exec(html)?.[1] ?? '';
  expect(JSON.parse(json)).toEqual(ambiente);
  expect(html).toContain('<title>&lt;A> &amp; &quot;B&quot;</title>');
});

it.each(['', 'toString', 'Dezeviz'])('names the tenants when asked for "%s"', (tenant) => {
  expect(() => packageTenant(tenant, join(folder, 'none'))).toThrow(
    'dezeviz, odonto, singular, faculdadevestra',
  );
});
