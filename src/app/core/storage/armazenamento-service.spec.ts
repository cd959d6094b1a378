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

  it('refuses what cannot be stored, and keeps the old value', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const storage = TestBed.inject(ArmazenamentoService);
    await storage.set('x', 'antes');

    expect(await storage.set('x', { fn: () => 1 })).toBe(false);
    expect(await storage.get('x')).toBe('antes');
  });
});
