import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { GoogleMapsService } from '#core/device/google-maps-service';
import { buscaDeEnderecos } from './busca-de-enderecos';

it.each([
  ['01001000', '01001-000'],
  ['CEP 01.001-000', '01001-000'],
  ['Rua Augusta 1500 apto 1203', 'Rua Augusta 1500 apto 1203'],
  ['Rua 1 de Maio 1234, 0100', 'Rua 1 de Maio 1234, 0100'],
])('searches "%s" as "%s"', async (texto, termo) => {
  const buscarEnderecos = vi.fn().mockResolvedValue([]);
  const carregar = async () => ({ places: {} });
  TestBed.configureTestingModule({
    providers: [{ provide: GoogleMapsService, useValue: { carregar, buscarEnderecos } }],
  });
  const busca = TestBed.runInInjectionContext(() => buscaDeEnderecos(signal(false)));
  busca.texto.set(texto);
  TestBed.tick();
  await vi.waitFor(() => {
    TestBed.tick();
    expect(buscarEnderecos).toHaveBeenCalledWith(termo, null);
  });
});
