/*
 * Checks where the device id comes from: the secure storage first, then the phone, then a random
 * UUID. `isNativePlatform` is mocked to play phone or browser, and a plain object with `get` and
 * `set` replaces the storage. The tests share both, so `beforeEach` sets them up anew.
 */
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';

import { ArmazenamentoSeguroService } from '#core/storage/armazenamento-seguro-service';
import { DispositivoService } from './dispositivo-service';

const noTelefone = vi.spyOn(Capacitor, 'isNativePlatform');
const seguro = { get: vi.fn(), set: vi.fn() };

describe('DispositivoService', () => {
  let dispositivo: DispositivoService;

  beforeEach(() => {
    vi.resetAllMocks();
    noTelefone.mockReturnValue(true);
    // The service chains `.catch` onto the result of `set`, so after the reset the mock must
    // return a promise again. Plain undefined would throw.
    seguro.set.mockResolvedValue(undefined);
    TestBed.configureTestingModule({
      providers: [{ provide: ArmazenamentoSeguroService, useValue: seguro }],
    });
    dispositivo = TestBed.inject(DispositivoService);
  });
  afterAll(() => noTelefone.mockRestore());

  it.each<[string, string | null | Error, string | undefined, string | undefined]>([
    ['the one kept, whatever the phone says by now', 'kept', 'new', undefined],
    ["the phone's own, and keeps it", null, 'new', 'new'],
    ['the same where nothing can be read', new Error('bloqueado'), 'new', 'new'],
  ])('gives as id %s', async (_, guardado, doTelefone, gravado) => {
    if (guardado instanceof Error) seguro.get.mockRejectedValue(guardado);
    else seguro.get.mockResolvedValue(guardado);
    vi.spyOn(dispositivo, 'identificador').mockResolvedValue(doTelefone);

    // `gravado` is undefined only in the first row: 'kept' is expected there, and nothing may be
    // written. The other rows expect 'new' both as the result and in the storage.
    expect(await dispositivo.getDeviceId()).toBe(gravado ?? guardado);
    expect(seguro.set.mock.calls).toEqual(gravado ? [['device_info', 'uuid', gravado]] : []);
  });

  it('makes an id for a phone that has none, even if it cannot be kept', async () => {
    seguro.get.mockResolvedValue(null);
    seguro.set.mockRejectedValue(new Error('cheio'));
    vi.spyOn(dispositivo, 'identificador').mockResolvedValue(undefined);
    expect(await dispositivo.getDeviceId()).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab]/);
  });

  it('has none in a browser', async () => {
    noTelefone.mockReturnValue(false);
    expect(await dispositivo.getDeviceId()).toBeUndefined();
    expect(seguro.get).not.toHaveBeenCalled();
  });
});
