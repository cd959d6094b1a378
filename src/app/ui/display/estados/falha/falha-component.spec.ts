import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { NovaTentativa, opcional } from '#core/http/nova-tentativa';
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
