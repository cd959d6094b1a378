import { TestBed } from '@angular/core/testing';

import { GoogleMapsService } from '#core/device/google-maps-service';
import { trajeto } from './camadas-do-mapa';
import { GoogleStaticMapComponent } from './google-static-map-component';

const point = { lat: -23.5, lng: -46.6 };
const points = [
  { lat: 38.5, lng: -120.2, segmento: 2 },
  { lat: 0.00001, lng: 0, segmento: 1 },
  { lat: 40.7, lng: -120.95, segmento: 2 },
  { lat: 43.252, lng: -126.453, segmento: 2 },
];
/** What each input adds to the URL of the picture. */
const linha = (cor: string, codigo: string) =>
  `&path=weight:5%7Ccolor:0x${cor}ff%7Cenc:${encodeURIComponent(codigo)}`;
const pino = '&center=-23.5, -46.6&zoom=12&markers=color:0x00995dff';

it.each<[string, object, string]>([
  ['no more than the map', {}, ''],
  ['the marker alone', { point, points }, `${pino}%7Clabel:%7C-23.5, -46.6`],
  [
    'a marker of its own',
    { point, label: 'A&B', markerIcon: 'https://x.com/a.png?b&c' },
    `${pino}%7Cicon:https%3A%2F%2Fx.com%2Fa.png%3Fb%26c%7Clabel:A%26B%7C-23.5, -46.6`,
  ],
  [
    'the parts of a track in their order',
    { points, baseColor: 'c92a2a' },
    linha('c92a2a', 'A?') + linha('c92a2a', '_p~iF~ps|U_ulLnnqC_mqNvxq`@'),
  ],
  ['an empty track', { points: [], pointsString: 'a' }, ''],
  ['an encoded track', { pointsString: String.raw`a\\b\\c` }, linha('00995d', String.raw`a\b\c`)],
])('draws %s', async (_, entradas, camada) => {
  let chave = '';
  const maps = {
    lerChave: async () => void (chave = 'k'),
    getBaseStaticMapUrl: () => `mapa?key=${chave}`,
  };
  TestBed.configureTestingModule({
    providers: [{ provide: GoogleMapsService, useValue: maps }],
  });
  const fixture = TestBed.createComponent(GoogleStaticMapComponent);
  for (const [nome, valor] of Object.entries(entradas)) {
    fixture.componentRef.setInput(nome, valor);
  }
  await fixture.whenStable();
  const imagem = (fixture.nativeElement as HTMLElement).querySelector('img');
  expect(imagem?.getAttribute('src')).toBe(`mapa?key=k&size=480x316${camada}`);
});

it('keeps the address of a long ride within what the provider takes', () => {
  const passeio = Array.from({ length: 20_000 }, (_, i) => ({
    lat: -23.5 + Math.sin(i / 900) / 5,
    lng: -46.6 + i / 30_000,
    segmento: i % 7 ? 1 : 2,
  }));
  expect(trajeto(passeio, '00995d').length).toBeLessThan(15_000);
});

it('asks for a map again that did not load, with the key that was missing', async () => {
  const chaves = ['', 'k'];
  let chave: string | undefined;
  const maps = {
    lerChave: async () => void (chave = chaves.shift()),
    getBaseStaticMapUrl: () => `mapa?key=${chave}`,
  };
  TestBed.configureTestingModule({
    providers: [{ provide: GoogleMapsService, useValue: maps }],
  });
  const fixture = TestBed.createComponent(GoogleStaticMapComponent);
  await fixture.whenStable();
  const mapa: HTMLElement = fixture.nativeElement;
  mapa.querySelector('img')?.dispatchEvent(new Event('error'));
  await fixture.whenStable();
  expect(mapa.textContent).toContain('Não foi possível carregar o mapa');

  mapa.querySelector('button')?.click();
  await fixture.whenStable();
  expect(mapa.querySelector('img')?.getAttribute('src')).toBe('mapa?key=k&size=480x316');
});
