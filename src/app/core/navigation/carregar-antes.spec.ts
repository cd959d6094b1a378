import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, RouterPreloader, provideRouter, withPreloading } from '@angular/router';

import { CarregarAntes } from './carregar-antes';

@Component({ template: '' })
class Pagina {}

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('loads the pages often opened from the home there, also when one of them fails', async () => {
  const semRede = vi.fn(() => Promise.reject(new Error('sem rede')));
  const frequente = vi.fn(() => Promise.resolve(Pagina));
  const rara = vi.fn(() => Promise.resolve(Pagina));
  const rotas = [
    { path: 'login', component: Pagina },
    { path: 'orbel/home', component: Pagina },
    { path: 'semRede', frequente: true, loadComponent: semRede },
    { path: 'frequente', frequente: true, loadComponent: frequente },
    { path: 'rara', loadComponent: rara },
  ];
  TestBed.configureTestingModule({
    providers: [provideRouter(rotas, withPreloading(CarregarAntes))],
  });
  TestBed.inject(RouterPreloader).setUpPreloading();
  const router = TestBed.inject(Router);

  await router.navigateByUrl('/login');
  await vi.advanceTimersByTimeAsync(10_000);
  expect(frequente).not.toHaveBeenCalled();

  await router.navigateByUrl('/orbel/home');
  await vi.advanceTimersByTimeAsync(10_000);
  expect(semRede).toHaveBeenCalled();
  expect(frequente).toHaveBeenCalledOnce();
  expect(rara).not.toHaveBeenCalled();
});
