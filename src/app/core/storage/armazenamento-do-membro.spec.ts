import { TestBed } from '@angular/core/testing';

import { ArmazenamentoSeguroService } from './armazenamento-seguro-service';
import { ArmazenamentoDoMembro } from './armazenamento-do-membro';
import { ArmazenamentoService } from './armazenamento-service';

const ANA = '52998224725';
const BIA = '11144477735';

afterEach(() => void vi.restoreAllMocks());

/** Everything that lies on the phone, but for its secure storage. */
async function aVista(): Promise<string> {
  return JSON.stringify(await TestBed.inject(ArmazenamentoService).entries());
}

it('keeps for each member what nobody can read on the phone, also after a restart', async () => {
  const primeiro = TestBed.inject(ArmazenamentoDoMembro);
  void primeiro.set('avisos', ANA, { titulo: 'Seu exame' });
  void primeiro.set('avisos', ANA, { titulo: 'Sua consulta' });
  void primeiro.set('avisos', BIA, { titulo: 'Seu boleto' });
  await primeiro.emDia();
  expect(await aVista()).not.toMatch(/529982|111444|exame|consulta|boleto/);

  TestBed.resetTestingModule();
  const depois = TestBed.inject(ArmazenamentoDoMembro);
  expect(await depois.get('avisos', ANA)).toEqual({ titulo: 'Sua consulta' });
  expect(await depois.get('avisos', BIA)).toEqual({ titulo: 'Seu boleto' });
  expect(await depois.get('contas', ANA)).toBeNull();
});

it('reads what is kept while another tab holds the lock of the secret', async () => {
  await TestBed.inject(ArmazenamentoDoMembro).set('avisos', ANA, 1);
  TestBed.resetTestingModule();
  const request = vi.fn(() => new Promise(() => undefined));
  Object.defineProperty(navigator, 'locks', { configurable: true, value: { request } });
  const lido = await TestBed.inject(ArmazenamentoDoMembro).get('avisos', ANA);
  Reflect.deleteProperty(navigator, 'locks');
  expect(lido).toBe(1);
});

it('counts as none while the secure storage refuses, and works again after', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const ler = vi.spyOn(TestBed.inject(ArmazenamentoSeguroService), 'get');
  ler.mockRejectedValueOnce(new Error('bloqueado'));
  const doMembro = TestBed.inject(ArmazenamentoDoMembro);
  expect(await doMembro.set('avisos', ANA, 1)).toBe(false);
  expect(await doMembro.set('avisos', ANA, 2)).toBe(true);
  expect(await doMembro.get('avisos', ANA)).toBe(2);
});

it.each([
  ['the secure storage refuses', () => vi.spyOn(TestBed.inject(ArmazenamentoSeguroService), 'get')],
  ['the storage gives no answer', () => vi.spyOn(TestBed.inject(ArmazenamentoService), 'exigir')],
])('writes nothing over what it could not read, since %s', async (_, espiar) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  await TestBed.inject(ArmazenamentoDoMembro).set('contas', ANA, ['antiga']);

  TestBed.resetTestingModule();
  espiar().mockRejectedValueOnce(new Error('bloqueado'));
  const doMembro = TestBed.inject(ArmazenamentoDoMembro);
  expect(await doMembro.get('contas', ANA)).toBeNull();
  expect(await doMembro.set('contas', ANA, ['nova'])).toBe(false);
  expect(await doMembro.get('contas', ANA)).toEqual(['antiga']);
});
