/*
 * Checks that loading the home anew repeats only the request that had failed. Two stubs stand in
 * for the service: one succeeds each time, the other fails on its first call.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { ProdutoDestaqueService } from '../../../shell/news/produto-destaque-service';
import { DestaquesDaFaculdadeComponent } from './destaques-da-faculdade-component';

it('brings the highlights that had failed once the home is loaded anew', async () => {
  const getProdutosDestaque = vi.fn(() => of({ data: [{ titulo: 'Gestão em saúde' }] }));
  // The error answers the first call only; later calls fall back to the function given to `vi.fn`.
  const getProdutosDestaqueSingular = vi
    .fn(() => of({ data: [{ titulo: 'Bolsas' }] }))
    .mockReturnValueOnce(throwError(() => new Error('503')));
  TestBed.configureTestingModule({
    providers: [
      {
        provide: ProdutoDestaqueService,
        useValue: { getProdutosDestaque, getProdutosDestaqueSingular },
      },
    ],
  });
  const fixture = TestBed.createComponent(DestaquesDaFaculdadeComponent);
  const texto = () => (fixture.nativeElement as HTMLElement).textContent;
  // Zero is falsy, so the component's effect doesn't retry yet.
  fixture.componentRef.setInput('atualizacoes', 0);
  await fixture.whenStable();
  expect(texto()).toContain('Gestão em saúde');
  expect(texto()).not.toContain('Bolsas');

  fixture.componentRef.setInput('atualizacoes', 1);
  await fixture.whenStable();
  expect(texto()).toContain('Bolsas');
  // One call shows that the list which had loaded wasn't requested again.
  expect(getProdutosDestaque).toHaveBeenCalledTimes(1);
});
