import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { EMPTY, type Observable, delay, of, throwError } from 'rxjs';

import { NewsService } from '#core/cms/news-service';
import { NewsStoreService } from '#core/cms/news-store-service';
import type { Novidade } from '#core/cms/novidade';
import { environment } from '#core/config/environment';
import { AuthService } from '#core/session/auth-service';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { singular } from '../../../../../tenants/singular';
import { AbrirNovidadeService } from '../abrir-novidade-service';
import { NewsPage } from './news-page';

const getHighlight = vi.fn();
const getNews = vi.fn<(categorias: unknown[], pagina: number) => Observable<unknown>>();
const usuario = { crm: null as string | null, isBeneficiario: true };
const novidade = (
  idNovidade: number,
  perfis: Partial<Novidade> = { perfilBeneficiario: true },
) => ({
  idNovidade,
  titulo: `Notícia ${idNovidade}`,
  ...perfis,
});
let fixture: ComponentFixture<NewsPage>;
let store: NewsStoreService;

beforeEach(() => {
  vi.useFakeTimers();
  getHighlight.mockReturnValue(of({ data: null }));
  getNews.mockReset();
  getNews.mockImplementation((_, pagina) =>
    of({ data: pagina > 3 ? [] : [novidade(pagina * 10), novidade(pagina * 10 + 1)] }),
  );
  Object.assign(usuario, { crm: null, isBeneficiario: true });
  TestBed.configureTestingModule({
    providers: [
      { provide: AbrirNovidadeService, useValue: {} },
      { provide: AuthService, useValue: { currentUserValue: { usuario }, currentUser: EMPTY } },
      { provide: FolhaService, useValue: {} },
      { provide: NewsService, useValue: { getNews, getHighlight } },
    ],
  });
  store = TestBed.inject(NewsStoreService);
});
afterEach(() => vi.useRealTimers());

function abrir(): void {
  fixture = TestBed.createComponent(NewsPage);
  document.body.append(fixture.nativeElement as Node);
  passar(0);
}
function passar(ms: number): void {
  TestBed.tick();
  vi.advanceTimersByTime(ms);
  TestBed.tick();
}
const titulos = () =>
  [...fixture.nativeElement.querySelectorAll('orbel-news-card .titulo')].map((titulo: Element) =>
    titulo.textContent!.replace('Notícia ', ''),
  );
const paginas = () => getNews.mock.calls.map(([, pagina]) => pagina);
function rolar(): void {
  const fim = fixture.nativeElement.querySelector('ion-infinite-scroll');
  fim.dispatchEvent(new CustomEvent('ionInfinite'));
}
const atualizar = () =>
  fixture.nativeElement.querySelector('ion-refresher').dispatchEvent(new CustomEvent('ionRefresh'));

it('waits until the choice of categories has settled', () => {
  abrir();
  passar(999);
  store.setSelectedCategories([{ idCategoria: 1, nome: 'Eventos' }]);
  passar(500);
  store.setSelectedCategories([{ idCategoria: 2, nome: 'Sono' }]);
  passar(999);
  expect(getNews).not.toHaveBeenCalled();
  passar(1);
  expect(getNews.mock.calls.map(([categorias]) => categorias)).toEqual([
    [{ idCategoria: 2, nome: 'Sono' }],
  ]);
});

it('goes on with page 2 after a refresh, and with the page that failed after a failure', () => {
  abrir();
  passar(1000);
  rolar();
  passar(1499);
  expect(paginas()).toEqual([1]);
  passar(1);
  expect(titulos()).toEqual(['10', '11', '20', '21']);

  atualizar();
  // What is there stays until the new list arrives.
  expect(titulos()).toEqual(['10', '11', '20', '21']);
  passar(0);
  expect(titulos()).toEqual(['10', '11']);

  getNews.mockReturnValueOnce(throwError(() => new Error('500')));
  rolar();
  passar(1500);
  expect(titulos()).toEqual(['10', '11']);
  rolar();
  passar(1500);
  expect(paginas()).toEqual([1, 2, 1, 2, 2]);
  expect(titulos()).toEqual(['10', '11', '20', '21']);
});

it.each([
  ['a beneficiary', singular, { isBeneficiario: true }, ['1', '3']],
  ['a doctor', singular, { crm: '123', isBeneficiario: false }, ['2', '3']],
  ['somebody else', singular, { isBeneficiario: false }, []],
  ['whoever is insured', {}, { isBeneficiario: false }, ['1', '3']],
])('shows %s what is for them', (_, ambiente, quem, esperadas) => {
  Object.assign(environment, ambiente);
  Object.assign(usuario, quem);
  getNews.mockReturnValueOnce(
    of({
      data: [
        novidade(1, { perfilBeneficiario: true }),
        novidade(2, { perfilCooperado: true }),
        novidade(3, { perfilBeneficiario: true, perfilCooperado: true }),
      ],
    }),
  );
  abrir();
  passar(1000);
  expect(titulos()).toEqual(esperadas);
});

it('leaves out of the list what stands above it', () => {
  getHighlight.mockReturnValue(of({ data: novidade(11) }));
  abrir();
  passar(1000);
  expect(titulos()).toEqual(['10']);
});

it('never lets a late answer of an old choice into the list', () => {
  getNews.mockReturnValueOnce(of({ data: [novidade(99)] }).pipe(delay(5000)));
  abrir();
  passar(1000);
  store.setSelectedCategories([{ idCategoria: 2, nome: 'Sono' }]);
  passar(6000);
  expect(titulos()).toEqual(['10', '11']);
});

it('is unfiltered at the next visit', () => {
  store.setSelectedCategories([{ idCategoria: 2, nome: 'Sono' }]);
  abrir();
  fixture.destroy();
  expect(store.getSnapshot().selectedCategories).toEqual([]);
});
