import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { GoogleMapsService } from '#core/device/google-maps-service';
import { MapaComponent } from './mapa-component';

it('names the places while there is no map, or it is refused, and draws it at the next try', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const criado = vi.fn();
  class Map {
    constructor(_: HTMLElement, { center }: google.maps.MapOptions) {
      criado(center);
    }
    panTo = vi.fn();
    setZoom = vi.fn();
  }
  const carregar = vi.fn().mockResolvedValue({ Map }).mockRejectedValueOnce(new Error('sem rede'));
  const recusado = signal(false);
  TestBed.configureTestingModule({
    providers: [{ provide: GoogleMapsService, useValue: { carregar, mapOptions: {}, recusado } }],
  });
  vi.stubGlobal('google', {
    maps: {
      Marker: class {
        setMap = vi.fn();
        addListener = vi.fn();
      },
    },
  });
  const fixture = TestBed.createComponent(MapaComponent);
  const tela = fixture.nativeElement as HTMLElement;
  const centro = { lat: -23.5, lng: -46.6 };
  fixture.componentRef.setInput('centro', centro);
  fixture.componentRef.setInput('marcadores', [{ posicao: centro, titulo: 'Casa' }]);
  await fixture.whenStable();
  expect(tela.textContent).toContain('Casa');

  tela.querySelector('button')?.click();
  await fixture.whenStable();
  expect(criado).toHaveBeenCalledExactlyOnceWith(centro);
  expect(tela.textContent).not.toContain('Não foi possível');

  recusado.set(true);
  await fixture.whenStable();
  expect(tela.textContent).toContain('Casa');
  vi.unstubAllGlobals();
});
