import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { NewsService } from './news-service';

let service: NewsService;
let http: HttpTestingController;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  service = TestBed.inject(NewsService);
  http = TestBed.inject(HttpTestingController);
});

it.each<[string, () => ReturnType<NewsService['getNews']>, string, string | null]>([
  ['all', () => service.getNews(), 'Cms/novidades?pagina=1', 'true'],
  ['none chosen', () => service.getNews([], 4, false), 'Cms/novidades?pagina=4', null],
  [
    'two categories of the college',
    () =>
      service.getNews(
        [
          { idCategoria: 3, nome: 'A' },
          { idCategoria: 7, nome: 'B' },
        ],
        2,
        true,
        { idTenant: 23 },
      ),
    'Cms/novidades?pagina=2&categorias=3,7&idTenant=23',
    'true',
  ],
  ['the highlight', () => service.getHighlight() as never, 'Cms/destaque-novidade', 'true'],
  [
    'the highlight, with the loading sign',
    () => service.getHighlight({ idTenant: 23 }) as never,
    'Cms/destaque-novidade?idTenant=23',
    'false',
  ],
  ['the pop-up', () => service.getPopupNovidade() as never, 'Cms/novidades/popup', 'true'],
])('asks for %s', (_, pedir, caminho, hideloading) => {
  pedir().subscribe();
  const { request } = http.expectOne(`${environment.apiUrl}${caminho}`);
  expect(request.headers.get('hideloading')).toBe(hideloading);
});

it('keeps an item that was opened for the next time', async () => {
  const primeira = firstValueFrom(service.getNew(8));
  const pedido = await vi.waitFor(() => http.expectOne(`${environment.apiUrl}Cms/novidades/8`));
  pedido.flush({ data: { idNovidade: 8 } });
  await primeira;
  expect((await firstValueFrom(service.getNew(8))).data).toEqual({ idNovidade: 8 });
});
