import { Component, EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';

import { carregarAntes } from './carregar-antes';
import type { Rota } from './rota';

@Component({ template: '' })
class Pagina {}

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('loads the home during the login, and there the pages often opened from it, until all are there', async () => {
  const carregar = () => vi.fn(() => Promise.resolve(Pagina));
  const [home, comum, tardia, deOutroApp, rara] = [1, 2, 3, 4, 5].map(carregar);
  const semRede = carregar().mockRejectedValueOnce(new Error('sem rede'));
  const primeiras: Rota[] = [
    { path: 'orbel/home', aposLogin: () => true, loadComponent: home },
    { path: 'semRede', frequente: true, loadComponent: semRede },
    { path: 'comum', frequente: true, loadComponent: comum },
    { path: 'deOutroApp', frequente: true, tenants: 'singular', loadComponent: deOutroApp },
    { path: 'rara', loadComponent: rara },
  ];
  const demais = () => Promise.resolve([{ path: 't', frequente: true, loadComponent: tardia }]);
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'login', component: Pagina },
        { path: 'outra', component: Pagina },
        { path: 'orbel/home', component: Pagina },
      ]),
    ],
  });
  runInInjectionContext(TestBed.inject(EnvironmentInjector), () =>
    carregarAntes(primeiras, demais as () => Promise<Rota[]>),
  );
  const abrir = async (url: string) => {
    await TestBed.inject(Router).navigateByUrl(url);
    await vi.advanceTimersByTimeAsync(10_000);
  };

  await abrir('/login');
  expect(home).toHaveBeenCalledOnce();
  expect(comum).not.toHaveBeenCalled();

  await abrir('/orbel/home');
  expect(comum).toHaveBeenCalledOnce();
  expect(tardia).toHaveBeenCalledOnce();

  for (const url of ['/outra', '/orbel/home', '/outra', '/orbel/home']) await abrir(url);
  expect(semRede).toHaveBeenCalledTimes(2);
  expect(deOutroApp).not.toHaveBeenCalled();
  expect(rara).not.toHaveBeenCalled();
});
