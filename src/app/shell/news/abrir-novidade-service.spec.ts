/*
 * Goes to the news address of each set of tabs with the real router, and expects `raiz()` to name
 * the tabs that the address belongs to.
 */
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';

import { AbrirNovidadeService } from './abrir-novidade-service';

it.each([
  ['/orbel/news', '/orbel'],
  ['/faculdadevestra/news', '/faculdadevestra'],
])('keeps who reads %s in %s, without platform tabs too', async (endereco, raiz) => {
  // The catch-all route lets any address be reached without a page behind it.
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
  const service = TestBed.inject(AbrirNovidadeService);
  await TestBed.inject(Router).navigateByUrl(endereco);
  expect(service.raiz()).toBe(raiz);
});
