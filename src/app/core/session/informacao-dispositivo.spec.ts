/*
 * Collects the phone's data once with a known place and once without, and checks both the values
 * for the request and what the provider guide receives. Only the location service and the guide
 * are replaced; the address store is the real one, since the place travels through it.
 */
import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { LocalizacaoAtualService } from '#core/device/localizacao-atual-service';
import { SelecionarEnderecoGpsStoreService } from '#core/device/selecionar-endereco-gps-store-service';
import { ENDERECO_DO_GUIA } from './endereco-do-guia';
import { obterInformacaoDispositivo } from './informacao-dispositivo';

it.each([
  [true, { dispositivo_latitude: '-23.5', dispositivo_longitude: '-46.6' }],
  [false, { dispositivo_latitude: '', dispositivo_longitude: '' }],
])('tells the place, if it is known (%s), and hands it to the guide', async (achou, esperado) => {
  const endereco = { latitude: -23.5, longitude: -46.6 };
  const aoGuia = vi.fn();
  const localizacao = {
    // Stores the address under whatever identifier it is given, so the test passes only if the
    // code reads the store with that same identifier.
    onSelecionarLocalizacaoAproximada: (identificador: string) => {
      if (achou) {
        TestBed.inject(SelecionarEnderecoGpsStoreService).setEndereco(identificador, endereco);
      }
      return Promise.resolve(achou);
    },
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: LocalizacaoAtualService, useValue: localizacao },
      { provide: ENDERECO_DO_GUIA, useValue: aoGuia },
    ],
  });

  const informacao = await obterInformacaoDispositivo(TestBed.inject(Injector), 'Privacidade');

  expect(informacao).toMatchObject({
    ...esperado,
    request_funionalidadeOrigem: 'Privacidade',
    app_versao: '0.0.0',
    app_nome: 'Vozodiz Vestra',
  });
  // Without a place, the guide must not be called at all, not even with an empty address.
  expect(aoGuia.mock.calls).toEqual(achou ? [[endereco]] : []);
});
