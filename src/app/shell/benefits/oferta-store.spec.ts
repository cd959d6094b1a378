/*
 * Checks that OfertaStore keeps its whole state when a later load gets only one of its two
 * answers.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { OfertaService } from './oferta-service';
import { OfertaStore } from './oferta-store';

it('keeps what it knew when one of the two requests fails', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const imagem = vi.fn(() => of({ data: { tituloImagem: 'Para você' } }));
  const menu = vi.fn(() => of({ data: [{ tipo: 2, titulo: 'Marcas' }] }));
  TestBed.configureTestingModule({
    providers: [
      {
        provide: OfertaService,
        useValue: { obterConfiguracaoVantagemImagem: imagem, obterConfiguracaoVantagemMenu: menu },
      },
    ],
  });
  const store = TestBed.inject(OfertaStore);
  expect(await store.obterConfiguracoes()).toBe(true);
  const conhecido = store.getSnapshot();
  expect(store.menuDe(2)?.titulo).toBe('Marcas');

  // The menu request still succeeds, with an empty list, so the last comparison also proves that
  // this answer is not stored alone: otherwise 'Marcas' would be gone.
  imagem.mockReturnValue(throwError(() => new Error('500')));
  menu.mockReturnValue(of({ data: [] }));
  expect(await store.obterConfiguracoes()).toBe(true);
  expect(store.getSnapshot()).toEqual(conhecido);
});
