import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { environment } from '#core/config/environment';
import { LoaderService } from '#core/http/loader-service';
import { NovaTentativa, opcional } from '#core/http/nova-tentativa';
import { singular } from '../../../../../../tenants/singular';
import { FalhaComponent } from './falha-component';

it('loads again what has failed when the member comes back to it', async () => {
  const pedir = vi.fn().mockRejectedValue(new Error('503'));

  @Component({ imports: [FalhaComponent], template: '@if (dados() === null) {<app-falha />}' })
  class Pagina {
    protected readonly dados = opcional(pedir, null);
  }

  const fixture = TestBed.createComponent(Pagina);
  const pagina = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  pagina.dispatchEvent(new CustomEvent('ionViewWillEnter'));
  expect(pedir).toHaveBeenCalledOnce();

  for (const vezes of [2, 3]) {
    pagina.dispatchEvent(new CustomEvent('ionViewWillLeave'));
    pagina.dispatchEvent(new CustomEvent('ionViewWillEnter'));
    await fixture.whenStable();
    expect(pedir).toHaveBeenCalledTimes(vezes);
  }
  // The member hasn't asked for it, so answers that are kept on the phone may serve.
  expect(TestBed.inject(NovaTentativa).emCurso).toBe(false);
});

it('lets the member use the page, and leave it, while the next try is running', async () => {
  Object.assign(environment, singular);
  const loaderService = TestBed.inject(LoaderService);
  const fixture = TestBed.createComponent(FalhaComponent);
  fixture.componentRef.setInput('tentando', true);
  await fixture.whenStable();
  expect(loaderService.paginaEmUso).toBe(true);

  const pagina = fixture.nativeElement as HTMLElement;
  pagina.dispatchEvent(new CustomEvent('ionViewWillLeave'));
  await fixture.whenStable();
  expect(loaderService.paginaEmUso).toBe(false);
});
