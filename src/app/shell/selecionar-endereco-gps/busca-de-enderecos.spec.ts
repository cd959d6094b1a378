import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { GoogleMapsService } from '#core/device/google-maps-service';
import { buscaDeEnderecos } from './busca-de-enderecos';

const buscarEnderecos = vi.fn();

function iniciar() {
  const carregar = async () => ({ places: {} });
  TestBed.configureTestingModule({
    providers: [{ provide: GoogleMapsService, useValue: { carregar, buscarEnderecos } }],
  });
  return TestBed.runInInjectionContext(() => buscaDeEnderecos(signal(false)));
}

function ate(conferir: () => void): Promise<void> {
  return vi.waitFor(() => {
    TestBed.tick();
    conferir();
  });
}

it.each([
  ['01001000', '01001-000'],
  ['CEP 01.001-000', '01001-000'],
  ['Rua Augusta 1500 apto 1203', 'Rua Augusta 1500 apto 1203'],
  ['Rua 1 de Maio 1234, 0100', 'Rua 1 de Maio 1234, 0100'],
])('searches "%s" as "%s"', async (texto, termo) => {
  buscarEnderecos.mockResolvedValue([]);
  const busca = iniciar();
  busca.texto.set(texto);
  await ate(() => expect(buscarEnderecos).toHaveBeenCalledWith(termo, null));
});

it.each([
  ['the last suggestions', [{ place_id: '1' }], [{ place_id: '1' }]],
  ['not that nothing was found', [], undefined],
])('keeps %s while the next search runs', async (_, achados, mostrados) => {
  buscarEnderecos
    .mockReset()
    .mockResolvedValueOnce(achados)
    .mockReturnValue(new Promise(() => {}));
  const busca = iniciar();
  busca.texto.set('Paulsta');
  await ate(() => expect(busca.sugestoes()).toEqual(achados));
  busca.texto.set('Paulista');
  await ate(() => expect(buscarEnderecos).toHaveBeenCalledTimes(2));
  expect(busca.sugestoes()).toEqual(mostrados);
});
