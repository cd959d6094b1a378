import { TestBed } from '@angular/core/testing';

import { HttpNativoService } from './http-nativo-service';

afterEach(() => vi.unstubAllGlobals());

it('says with which status a server has refused', async () => {
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }));
  await expect(
    TestBed.inject(HttpNativoService).baixar('https://x.invalid/1'),
  ).rejects.toMatchObject({ cause: { status: 404 } });
});

it('gives a token to no other host, to which the first one leads on', async () => {
  const desviar = (location: string) => new Response('', { status: 302, headers: { location } });
  const respostas = [
    desviar('/fotos/1'),
    desviar('https://outro.invalid/1'),
    new Response('x', { headers: { 'content-type': 'image/png' } }),
  ];
  const pedir = vi.fn<typeof fetch>(async () => respostas.shift() as Response);
  vi.stubGlobal('fetch', pedir);

  const { tipo } = await TestBed.inject(HttpNativoService).baixar('https://motor.invalid/1', {
    Authorization: 'Bearer abc',
  });
  expect(tipo).toBe('image/png');
  expect(pedir.mock.calls.map(([url, opcoes]) => [url, opcoes?.headers])).toEqual([
    ['https://motor.invalid/1', { Authorization: 'Bearer abc' }],
    ['https://motor.invalid/fotos/1', { Authorization: 'Bearer abc' }],
    ['https://outro.invalid/1', {}],
  ]);
});
