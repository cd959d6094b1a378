import { TestBed } from '@angular/core/testing';

import { ArmazenamentoService } from './armazenamento-service';

describe('ArmazenamentoService', () => {
  afterEach(() => {
    vi.restoreAllMocks();
    vi.useRealTimers();
  });

  it('keeps the order of operations that nobody waits for', async () => {
    const storage = TestBed.inject(ArmazenamentoService);
    void storage.set('CONTA_1', { contas: [1] });
    void storage.set('CONTA_1', { contas: [1, 2] });
    void storage.set('NOTA_1', 'x');
    void storage.clear(['CONTA_']);
    void storage.set('DEPOIS', true);

    expect(await storage.entries()).toEqual([
      ['CONTA_1', { contas: [1, 2] }],
      ['DEPOIS', true],
    ]);
    expect(await storage.get('NOTA_1')).toBeNull();
  });

  it.each<[string, () => void]>([
    [
      'is blocked',
      () =>
        vi.spyOn(indexedDB, 'open').mockImplementation(() => {
          throw new DOMException('denied', 'SecurityError');
        }),
    ],
    [
      'never opens',
      () => vi.spyOn(indexedDB, 'open').mockReturnValue({} as unknown as IDBOpenDBRequest),
    ],
  ])('counts as none when it %s', async (_, estragar) => {
    vi.useFakeTimers();
    vi.spyOn(console, 'warn').mockReturnValue();
    estragar();
    TestBed.resetTestingModule();
    const storage = TestBed.inject(ArmazenamentoService);

    const respostas = Promise.all([storage.get('x'), storage.set('x', 1), storage.keys()]);
    await vi.advanceTimersByTimeAsync(3000);

    expect(await respostas).toEqual([null, false, []]);
  });

  it('goes on by a new connection when the phone has cut the old one', async () => {
    const transaction = vi.spyOn(IDBDatabase.prototype, 'transaction');
    const storage = TestBed.inject(ArmazenamentoService);
    await storage.set('x', 'antes');
    for (const conexao of transaction.mock.contexts as IDBDatabase[]) conexao.close();

    expect(await Promise.all([storage.get('x'), storage.set('x', 'depois')])).toEqual([
      'antes',
      true,
    ]);
    expect(await storage.get('x')).toBe('depois');
  });

  it('waits once for what a page that was left holds back, and works as soon as it lets go', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const storage = TestBed.inject(ArmazenamentoService);
    await storage.set('x', 1);
    const soltar = await prender('__orbeldb');
    vi.useFakeTimers({ toFake: ['setTimeout'] });

    const primeiras = Promise.all([storage.get('x'), storage.set('x', 2)]);
    await vi.advanceTimersByTimeAsync(3000);
    expect(await primeiras).toEqual([null, false]);
    await vi.advanceTimersByTimeAsync(3000);
    expect(await storage.get('x')).toBeNull();

    vi.useRealTimers();
    soltar();
    await vi.waitFor(async () => expect(await storage.get('x')).toBe(2));
  });

  it('never reads what was to go, though storage gave no answer when it was removed', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const storage = TestBed.inject(ArmazenamentoService);
    await storage.set('x', 'de quem saiu');
    const soltar = await prender('__orbeldb');
    vi.useFakeTimers({ toFake: ['setTimeout'] });

    const saida = storage.clear();
    await vi.advanceTimersByTimeAsync(3000);
    expect(await saida).toBe(false);

    vi.useRealTimers();
    soltar();
    await vi.waitFor(async () => expect(await storage.set('y', 1)).toBe(true));
    expect(await storage.entries()).toEqual([['y', 1]]);
  });

  it('leaves no transaction open to further requests, which would outlive the page', async () => {
    const aberturas = vi.spyOn(IDBDatabase.prototype, 'transaction');
    const fechos = vi.spyOn(IDBTransaction.prototype, 'commit');
    const storage = TestBed.inject(ArmazenamentoService);
    await storage.set('x', 1);
    await storage.get('x');
    await storage.entries();
    await storage.clear();

    expect(fechos).toHaveBeenCalledTimes(aberturas.mock.calls.length);
  });

  it('refuses what cannot be stored, and keeps the old value', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const storage = TestBed.inject(ArmazenamentoService);
    await storage.set('x', 'antes');

    expect(await storage.set('x', { fn: () => 1 })).toBe(false);
    expect(await storage.get('x')).toBe('antes');
  });
});

/** Keeps a transaction open, as Safari does for a page that was left in the middle of one. */
async function prender(nome: string): Promise<() => void> {
  const abertura = indexedDB.open(nome);
  await new Promise((pronto) => (abertura.onsuccess = pronto));
  const valores = abertura.result.transaction('valores', 'readwrite').objectStore('valores');
  let preso = true;
  const manter = () => {
    if (preso) valores.get('x').onsuccess = manter;
  };
  manter();
  return () => (preso = false);
}
