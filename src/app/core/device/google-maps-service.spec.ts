import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { GoogleMapsService } from './google-maps-service';

describe('GoogleMapsService', () => {
  let maps: GoogleMapsService;
  let chave: string | null;
  /** A point so many metres north of the equator. */
  const ponto = (metros: number) => ({ lat: (metros / 6_378_137) * (180 / Math.PI), lng: 0 });

  beforeEach(() => {
    chave = 'chave';
    const getConfiguracaoMaps = () => of({ data: chave });
    TestBed.configureTestingModule({
      providers: [{ provide: ConfiguracaoService, useValue: { getConfiguracaoMaps } }],
    });
    maps = TestBed.inject(GoogleMapsService);
  });

  it.each([
    [0, 0, 0],
    [1249, 1.2, 0.8],
    [1251, 1.3, 0.8],
  ])('%i m are %f km and %f miles', (metros, km, miles) => {
    const distancia = maps.calculateDistances(ponto(0), ponto(metros));
    expect(distancia).toMatchObject({ km, miles });
    expect(distancia.metres).toBeCloseTo(metros, 5);
  });

  it('has no key where the back end has none', async () => {
    chave = null;
    await maps.setGoogleMapsKey();
    expect(maps.googleMapsKeyValue).toBe('');
  });

  it('adds up the rounded steps of a track', () => {
    const pontos = [0, 1040, 2080].map(ponto);
    expect(maps.calculateTrackPointsDistances(pontos)).toBe(2);
    expect(maps.calculateTrackPointsDistances(pontos, 'metres')).toBeCloseTo(2080, 5);
    expect(maps.calculateTrackPointsDistances([ponto(0)])).toBe(0);
  });

  it('tells of a refused key, and loads the maps anew with the next one', async () => {
    const carregado = async () => {
      const mapas = maps.carregar();
      const script = await vi.waitUntil(() => document.querySelector('script[src*="maps/api/js"]'));
      script.remove();
      vi.stubGlobal('google', { maps: {} });
      Reflect.get(window, 'aoCarregarMapas')();
      await mapas;
      return new URL((script as HTMLScriptElement).src).searchParams.get('key');
    };
    expect(await carregado()).toBe('chave');
    Reflect.get(window, 'gm_authFailure')();
    expect(maps.recusado()).toBe(true);

    chave = 'nova';
    expect(await carregado()).toBe('nova');
    expect(maps.recusado()).toBe(false);
    vi.unstubAllGlobals();
  });

  it('answers with no place when the provider cannot be reached, and tries again the next time', async () => {
    const detalhes = async () => {
      const callback = vi.fn();
      const fim = maps.buscarDetalhesEnderecoPorPlaceId('x', callback);
      const script = await vi.waitUntil(() => document.querySelector('script[src*="maps/api/js"]'));
      script.dispatchEvent(new Event('error'));
      await fim;
      return callback.mock.calls;
    };
    expect(await detalhes()).toEqual([[null]]);
    expect(await detalhes()).toEqual([[null]]);
  });
});
