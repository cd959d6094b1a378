import { Component, ViewContainerRef, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoadingController } from '@ionic/angular/loading-controller';

import { environment } from '#core/config/environment';
import { singular } from '../../../../tenants/singular';
import { LoaderService, deixarLivreDurante } from './loader-service';

it('leaves a page without its sign, and nobody with an error, when the sign does not come', async () => {
  Object.assign(environment, singular);
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const erro = new TypeError('Failed to fetch dynamically imported module');
  const create = () => Promise.reject(erro);
  TestBed.configureTestingModule({
    providers: [{ provide: LoadingController, useValue: { create } }],
  });
  const service = TestBed.inject(LoaderService);
  service.initializeLoader();
  service.show();
  await vi.waitFor(() => expect(warn).toHaveBeenCalledWith(erro));
});

it('comes on the next page when the last one was left while it showed its own wait', async () => {
  Object.assign(environment, singular);
  const espera = signal(true);
  @Component({ template: '' })
  class Pagina {
    constructor() {
      deixarLivreDurante(espera);
    }
  }
  @Component({ template: '' })
  class Quadro {
    readonly paginas = inject(ViewContainerRef);
  }
  const create = vi.fn().mockRejectedValue(new Error('not here'));
  vi.spyOn(console, 'warn').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [{ provide: LoadingController, useValue: { create } }],
  });
  const service = TestBed.inject(LoaderService);
  service.initializeLoader();
  const fixture = TestBed.createComponent(Quadro);
  const pagina = fixture.componentInstance.paginas.createComponent(Pagina);
  await fixture.whenStable();
  service.show();
  await new Promise((resolve) => setTimeout(resolve));
  expect(create).not.toHaveBeenCalled();

  // Another page covers this one, which is then no longer updated.
  pagina.changeDetectorRef.detach();
  espera.set(false);
  await fixture.whenStable();
  service.show();
  await vi.waitFor(() => expect(create).toHaveBeenCalledOnce());
});
