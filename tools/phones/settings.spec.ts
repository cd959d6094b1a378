import { globSync, readFileSync } from 'node:fs';

import { expect, it } from 'vitest';

import { readExample, settle, strangers } from './settings.ts';

const settings = readExample(`
# Logging in
API_URL=https://api.example.com/api/

# [dezeviz]
# What members are told
# to call
TELEFONE=0800 example

# [singular]
SINGULAR_NUMERO=example number

CENTRO=example latitude,longitude

# []
#PAGINA=https://…
#PRODUCTION=true
#DEZEVIZ_APP_ID=br.com.vestra.dezeviz
`);

it.each<[tenant: string, variables: Record<string, string>, faults: string[], apiUrl?: string]>([
  ['odonto', { API_URL: 'https://a.com/api' }, [], 'https://a.com/api/'],
  ['odonto', { API_URL: 'https://a.com/', ODONTO_API_URL: 'https://o.com/' }, [], 'https://o.com/'],
  ['odonto', { API_URL: 'http://a.com/api/' }, ['API_URL must be a whole address']],
  ['odonto', { API_URL: 'a.com/api/' }, ['API_URL must be a whole address']],
  ['odonto', { API_URL: 'https://a.com/', PAGINA: 'a.com' }, ['PAGINA must be a whole address']],
  ['odonto', { API_URL: '' }, ['API_URL is missing. Logging in']],
  ['odonto', { API_URL: 'https://a.com/', PRODUCTION: 'True' }, ['PRODUCTION must be "true" or']],
  ['singular', { API_URL: 'https://a.com/', SINGULAR_NUMERO: '12', CENTRO: '-1.5,-4' }, []],
  [
    'singular',
    { API_URL: 'https://a.com/', SINGULAR_NUMERO: '12a', CENTRO: 'abc' },
    ['SINGULAR_NUMERO must be a whole number', 'CENTRO must be latitude,longitude'],
  ],
  [
    'dezeviz',
    { API_URL: 'https://api.example.com/api/' },
    [
      'API_URL has its example value. Logging in',
      'TELEFONE is missing. What members are told to call',
    ],
  ],
])('of %s with %j', (tenant, variables, faults, apiUrl) => {
  const found = settle(settings, tenant, variables);
  expect(found).toEqual(faults.map((fault) => expect.stringContaining(fault)));
  if (apiUrl) expect(variables.API_URL).toBe(apiUrl);
});

it("leaves one app's own value to that app", () => {
  const variables: Record<string, string> = { DEZEVIZ_APP_ID: 'br.com.exemplo' };
  settle(settings, 'odonto', variables);
  expect(variables.APP_ID).toBeUndefined();
  settle(settings, 'dezeviz', variables);
  expect(variables.APP_ID).toBe('br.com.exemplo');
});

it('refuses names that no build reads, and one value for what differs from app to app', () => {
  const names = ['API_URL', 'ODONTO_API_URL', 'ODONTO_APP_ID', 'ODONTO_APPID', 'APP_ID'];
  expect(strangers(settings, names)).toEqual([
    'ODONTO_APPID is not in tenants/example.env.',
    expect.stringContaining('APP_ID differs from app to app'),
  ]);
});

it('explains every variable that a build reads', () => {
  const example = readExample(readFileSync('tenants/example.env', 'utf8'));
  const read = globSync('tenants/*.ts').flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/configuracao\(\s*'(\w+)'/g)].map(([, name]) => name),
  );
  const known = example.map(({ name }) => name.replace(/^(DEZEVIZ|ODONTO|SINGULAR)_/, ''));
  expect(read.filter((name) => !known.includes(name))).toEqual([]);
});
