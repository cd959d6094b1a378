import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { GlossarioPage } from './glossario-page';

let fixture: ComponentFixture<GlossarioPage>;
let http: HttpTestingController;

beforeEach(async () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  http = TestBed.inject(HttpTestingController);
  fixture = TestBed.createComponent(GlossarioPage);
  await passar(0);
});
afterEach(() => vi.useRealTimers());

async function passar(ms: number): Promise<void> {
  TestBed.tick();
  await vi.advanceTimersByTimeAsync(ms);
  TestBed.tick();
}
async function responder(caminho: string, ...titulos: string[]): Promise<void> {
  const data = titulos.map((titulo) => ({ titulo }));
  http.expectOne((pedido) => pedido.urlWithParams.endsWith(caminho)).flush({ data });
  await passar(0);
}
const rolar = () =>
  fixture.nativeElement
    .querySelector('ion-infinite-scroll')
    .dispatchEvent(new CustomEvent('ionInfinite'));
const lista = () =>
  [...fixture.nativeElement.querySelectorAll('h2, .titulo')].map(
    (linha: Element) => linha.innerHTML,
  );
async function buscar(texto: string): Promise<void> {
  const campo = fixture.nativeElement.querySelector('input') as HTMLInputElement;
  campo.value = texto;
  campo.dispatchEvent(new Event('input'));
  campo.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
  await passar(0);
}

it('groups the terms by letter, page after page, and asks a page that failed again', async () => {
  await passar(999);
  http.expectNone(() => true);
  await passar(1);
  await responder('Cms/glossarios?pagina=1', 'Carência', 'apólice', '24 horas');
  rolar();
  await passar(1500);
  http
    .expectOne(({ urlWithParams }) => urlWithParams.endsWith('pagina=2'))
    .error(new ProgressEvent('error'));
  await passar(0);
  expect(fixture.nativeElement.querySelector('app-falha')).not.toBeNull();
  rolar();
  await passar(1500);
  await responder('pagina=2', 'Cobertura');
  expect(lista()).toEqual(['2', '24 horas', 'A', 'apólice', 'C', 'Carência', 'Cobertura']);
});

it('searches by letters alone and marks what it found; the newest search wins', async () => {
  await buscar('carencia?');
  await buscar('carencia 24');
  const [antiga, nova] = http.match(({ url }) => url.endsWith('filtrar'));
  expect([antiga.cancelled, nova.request.params.get('termo')]).toEqual([true, 'carencia ']);
  nova.flush({ data: [{ titulo: 'Carência' }] });
  await passar(0);
  expect(lista()).toEqual(['C', 'Carência']);

  await buscar('ca');
  await responder('filtrar?termo=ca', 'Carência');
  expect(lista()).toEqual(['C', '<b>Ca</b>rência']);

  await buscar('24');
  http.expectNone(({ url }) => url.endsWith('filtrar'));
  expect(fixture.nativeElement.textContent).toContain('Nenhuma palavra encontrada');
});
