/*
 * Tests the page of highlights with the real category store and a stubbed service whose answers
 * the tests send by hand. A change in the store makes the page ask again, `responder` answers a
 * request by its number, and the cards on screen tell which answer won. That way answers can come
 * late, in the wrong order or not at all.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { Subject, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { singular } from '../../../../../tenants/singular';
import { DestaqueService } from '../../home/destaques/destaque-service';
import { CategoriaDestaqueSingularStoreService } from '../categoria-destaque-singular-store-service';
import { ProdutoDestaqueService } from '../produto-destaque-service';
import { DestaquesSingularPage } from './destaques-singular-page';

const abriu = vi.fn();
const getProdutosDestaqueSingular = vi.fn();
let respostas: Subject<object>[];
let store: CategoriaDestaqueSingularStoreService;
let fixture: ComponentFixture<DestaquesSingularPage>;

beforeEach(async () => {
  vi.resetAllMocks();
  // Overwrites the shared `environment` in place, since the page reads its title and the college's
  // tenant from there.
  Object.assign(environment, singular);
  respostas = [];
  // Each request gets a Subject of its own, kept in the order of the calls. `respostas[0]` is thus
  // the whole list, asked for as soon as the page is created.
  getProdutosDestaqueSingular.mockImplementation(() => {
    const resposta = new Subject<object>();
    respostas.push(resposta);
    return resposta;
  });
  TestBed.configureTestingModule({
    providers: [
      { provide: FolhaService, useValue: {} },
      { provide: ProdutoDestaqueService, useValue: { getProdutosDestaqueSingular } },
      { provide: DestaqueService, useValue: { abrirLink: abriu } },
    ],
  });
  store = TestBed.inject(CategoriaDestaqueSingularStoreService);
  fixture = TestBed.createComponent(DestaquesSingularPage);
  TestBed.tick();
});

/** Doesn't wait until the page is stable: other answers may still be on their way. */
async function mostrar(): Promise<void> {
  // The timer lets pending promises finish first; the tick then draws what they brought.
  await new Promise((pronto) => setTimeout(pronto));
  TestBed.tick();
}
async function responder(pedido: number, ...destaques: object[]): Promise<void> {
  // Ids count from 0 in the order given. What the test passes is spread last, so it may replace
  // the id.
  respostas[pedido].next({ data: destaques.map((um, id) => ({ idProdutoDestaque: id, ...um })) });
  respostas[pedido].complete();
  await mostrar();
}
const cards = (): HTMLElement[] => [...fixture.nativeElement.querySelectorAll('orbel-info-card')];
const titulos = () => cards().map((card) => card.querySelector('.titulo')!.textContent.trim());

it('shows the list of the newest choice, whichever answer comes last', async () => {
  store.setSelectedCategories([{ id: 2, nome: 'Produtos' }]);
  TestBed.tick();
  await responder(1, { titulo: 'Seguro' });
  // The whole list arrives after the filtered one and must not take its place.
  await responder(0, { titulo: 'Vacina' }, { titulo: 'Seguro' });
  expect(titulos()).toEqual(['Seguro']);

  store.setSelectedCategories([{ id: 3, nome: 'Serviços' }]);
  TestBed.tick();
  // The filter goes away while request 2 is still open. The whole list is already loaded, so it
  // shows again without a fourth request, and the late empty answer changes nothing.
  store.cleanSelectedCategories();
  TestBed.tick();
  respostas[2].next({ data: [] });
  await mostrar();
  expect(titulos()).toEqual(['Vacina', 'Seguro']);
  expect(getProdutosDestaqueSingular).toHaveBeenCalledTimes(3);
});

it('keeps the list when a filter fails, and tells so', async () => {
  await responder(0, { titulo: 'Vacina' });
  // Fails only the next request, the one that the new filter causes.
  getProdutosDestaqueSingular.mockReturnValueOnce(throwError(() => new Error('500')));
  store.setSelectedCategories([{ id: 2, nome: 'Produtos' }]);
  await mostrar();
  expect(titulos()).toEqual(['Vacina']);
  expect(fixture.nativeElement.querySelector('app-falha')).not.toBeNull();
});

it('opens a highlight as the home does', async () => {
  await responder(0, { titulo: 'Um', tipo: 2, idProdutoCorretora: 'vida' });
  cards()[0].querySelector('button')!.click();
  expect(abriu).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ titulo: 'Um' }));
});

it.each([
  [undefined, 'Destaques Vestra'],
  ['23', 'Destaques'],
])('of tenant %s it is called "%s"', async (idTenant, titulo) => {
  // A URL gives the tenant as text, so this also checks that the page compares it as a number.
  fixture.componentRef.setInput('idTenant', idTenant);
  TestBed.tick();
  expect(fixture.nativeElement.querySelector('h1').textContent).toBe(titulo);
});
