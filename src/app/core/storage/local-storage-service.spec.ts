/*
 * Runs the encrypted storage with real encryption and real local storage, but with a plain record
 * in place of the secure storage. `abrir` gives a new service over the same stored data, as after
 * a reload of the app. The queue of operations belongs to the module, so a new service still waits
 * for what an earlier one has begun.
 */
import { TestBed } from '@angular/core/testing';

import { ArmazenamentoSeguroService } from './armazenamento-seguro-service';
import { FimDeSessao } from './fim-de-sessao';
import { deBase64 } from './cripto-service';
import { LocalStorageService } from './local-storage-service';

describe('LocalStorageService', () => {
  let chaves: Record<string, string>;
  let seguroFalha: boolean;
  const seguro = {
    get: async (_namespace: string, name: string) => chaves[name] ?? null,
    set: async (_namespace: string, name: string, chave: string) => {
      if (seguroFalha) throw new Error('refused');
      chaves[name] = chave;
    },
    remove: async (_namespace: string, name: string) => void Reflect.deleteProperty(chaves, name),
  };

  function abrir(): LocalStorageService {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [{ provide: ArmazenamentoSeguroService, useValue: seguro }],
    });
    return TestBed.inject(LocalStorageService);
  }

  beforeEach(() => {
    chaves = {};
    seguroFalha = false;
  });
  afterEach(() => vi.restoreAllMocks());

  it('keeps what overlapping operations write, each time under a new key', async () => {
    const storage = abrir();
    const texto = JSON.stringify({ nome: 'Conceição 🩺' });
    await storage.setItem('a', texto);
    const primeiraChave = chaves.key;
    // Not awaited on purpose: the reads below must still see these three changes, in this order,
    // because they queue behind them.
    void storage.setItem('b', '2');
    void storage.setItem('c', '3');
    void storage.removeItem('b');

    expect(await storage.getItem('a')).toBe(texto);
    expect(await storage.getItem('b')).toBeNull();
    expect(await abrir().getItem('c')).toBe('3');
    expect(chaves.key).not.toBe(primeiraChave);
    // 32 bytes are the 256 bits of the key, and 12 bytes are the length of the vector.
    expect(deBase64(chaves.key)).toHaveLength(32);
    expect(deBase64(localStorage.getItem('init_vector') ?? '')).toHaveLength(12);
    expect(localStorage.getItem('data')).not.toContain('Concei');
  });

  it('does not bring back what a log-out clears, nor what was written just before it', async () => {
    const storage = abrir();
    await storage.setItem('currentUser', 'ana');
    // Both writes note the current session when they are asked for, but run only later. `encerrar`
    // has replaced that session by then, so they resolve without writing.
    const gravando = Promise.all([storage.setItem('a', '1'), storage.setItem('b', '2')]);
    localStorage.clear();
    TestBed.inject(FimDeSessao).encerrar();
    await gravando;
    expect(localStorage).toHaveLength(0);

    // The clean-up has set a new session, so the same service takes values again.
    await storage.setItem('currentUser', 'bia');
    expect(await storage.getItem('currentUser')).toBe('bia');
  });

  it('gives and takes nothing from the first step of a log-out to its end', async () => {
    const storage = abrir();
    await storage.setItem('currentUser', 'ana');
    void storage.setItem('currentUser', 'ana, renewed');
    // Local storage as it is on the disk before the log-out. After a crash it would still be there.
    const disco = { ...localStorage };
    void storage.trancar();
    // Asked for while there is no session, so it resolves without writing. It queues behind
    // `trancar`, so awaiting it also means that the keys are gone.
    await storage.setItem('currentUser', 'ana, renewed late');
    expect(chaves).toEqual({});

    // Brings back the ciphertext and its vector, as after a crash. Without a key they count as
    // empty.
    Object.assign(localStorage, disco);
    expect(await abrir().getItem('currentUser')).toBeNull();
  });

  // The first text is valid Base64 and fails only in decryption, the second fails in decoding, and
  // the third finds no key to try.
  it.each<[string, () => void]>([
    ['damaged', () => localStorage.setItem('data', btoa('x'.repeat(40)))],
    ['no Base64', () => localStorage.setItem('data', '*')],
    ['without its key', () => (chaves = {})],
  ])('counts stored data that is %s as none, and replaces it', async (_, estragar) => {
    vi.spyOn(console, 'error').mockReturnValue();
    await abrir().setItem('a', '1');
    estragar();

    const storage = abrir();
    expect(await storage.getItem('a')).toBeNull();
    await storage.setItem('b', '2');
    expect(await storage.getItem('b')).toBe('2');
  });

  it.each<[string, () => void]>([
    ['the secure storage refuses the key', () => (seguroFalha = true)],
    [
      'encryption fails',
      () => vi.spyOn(crypto.subtle, 'encrypt').mockRejectedValue(new Error('x')),
    ],
    [
      'local storage is full',
      () => {
        const guardar = Storage.prototype.setItem;
        vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (
          this: Storage,
          nome,
          valor,
        ) {
          // Only "data" is refused, so the new vector has already been written and must be put
          // back, or the old data could no longer be opened.
          if (nome === 'data') throw new DOMException('full', 'QuotaExceededError');
          guardar.call(this, nome, valor);
        });
      },
    ],
  ])('fails when %s, and keeps what was stored', async (_, estragar) => {
    vi.spyOn(console, 'error').mockReturnValue();
    const storage = abrir();
    await storage.setItem('a', '1');
    estragar();

    await expect(storage.setItem('a', '2')).rejects.toThrow();
    // When storage is full, the first failure has already replaced "key", so the data open only
    // with "previous_key". This second write must save that same key again as "previous_key", not
    // the unused one from the failed write.
    await expect(storage.removeItem('a')).rejects.toThrow();
    expect(await storage.getItem('a')).toBe('1');
  });

  it('reads data whose key still lies beside it, and moves the key away', async () => {
    await abrir().setItem('a', '1');
    // Recreates the state where the key lies in local storage and the secure storage is empty. The
    // constructor queues the move, so it is done before the read below.
    localStorage.setItem('key', chaves.key);
    chaves = {};

    expect(await abrir().getItem('a')).toBe('1');
    expect(localStorage.getItem('key')).toBeNull();
  });
});
