/*
 * Tests the sheet of news categories with the real store, while the service answers at once from a
 * fixed list. The ticks on screen and the ids in the store are read separately, because they may
 * differ until "Aplicar" is pressed.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { of } from 'rxjs';

import { NewsService } from '#core/cms/news-service';
import { NewsStoreService } from '#core/cms/news-store-service';
import { NewsCategorySheetComponent } from './news-category-sheet-component';

const categorias = [
  { idCategoria: 1, nome: 'Prevenção' },
  { idCategoria: 2, nome: 'Eventos' },
  { idCategoria: 3, nome: 'Seu plano' },
];
const dismiss = vi.fn();
let store: NewsStoreService;
let fixture: ComponentFixture<NewsCategorySheetComponent>;

beforeEach(async () => {
  dismiss.mockClear();
  TestBed.configureTestingModule({
    providers: [
      { provide: IonModalToken, useValue: { dismiss } },
      { provide: NewsService, useValue: { getCategories: () => of({ data: categorias }) } },
    ],
  });
  // The earlier choice is in the store before the sheet exists, so the sheet opens with it.
  store = TestBed.inject(NewsStoreService);
  // The first category no longer exists in the back end. The second is a copy of one that still does.
  store.setSelectedCategories([{ idCategoria: 9, nome: 'Antiga' }, { ...categorias[2] }]);
  fixture = TestBed.createComponent(NewsCategorySheetComponent);
  await fixture.whenStable();
});

const caixas = (): HTMLIonCheckboxElement[] => [
  ...fixture.nativeElement.querySelectorAll('ion-checkbox'),
];
const marcadas = () => caixas().map(({ checked }) => !!checked);
/**
 * Reads what the list is filtered by, not what is ticked.
 */
const ids = () => store.getSnapshot().selectedCategories.map(({ idCategoria }) => idCategoria);
async function tocar(texto: string): Promise<void> {
  const botoes = [...fixture.nativeElement.querySelectorAll('button')] as HTMLButtonElement[];
  botoes.find(({ textContent }) => textContent.trim() === texto)!.click();
  await fixture.whenStable();
}

it('begins with the choice there is, and applies what is ticked in the order of the list', async () => {
  // Category 3 is ticked although the store holds a copy of it, since the match goes by id.
  // Category 9 isn't in the loaded list and so has no box.
  expect(marcadas()).toEqual([false, false, true]);
  caixas()[0].dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
  expect(ids()).toEqual([9, 3]);
  await tocar('Aplicar');
  // The ticks were made in the order 3, 1, but applying filters the loaded list, which gives 1, 3.
  // Category 9 drops out for the same reason.
  expect(ids()).toEqual([1, 3]);
  expect(dismiss).toHaveBeenCalledOnce();
});

it('clears the ticks, and nothing else until that is applied', async () => {
  await tocar('Limpar');
  expect(marcadas()).toEqual([false, false, false]);
  expect(ids()).toEqual([9, 3]);
  await tocar('Aplicar');
  expect(ids()).toEqual([]);
});

it('tells of every change, also of one that changes nothing', () => {
  const avisos = vi.fn();
  store.select('selectedCategories').subscribe(avisos);
  store.cleanSelectedCategories();
  store.cleanSelectedCategories();
  store.removeSelectedCategory(categorias[0]);
  // One call comes on subscribing and one from each of the three changes, though the last two find
  // nothing to remove.
  expect(avisos).toHaveBeenCalledTimes(4);
});
